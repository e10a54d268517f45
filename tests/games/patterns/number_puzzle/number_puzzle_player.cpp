#include "games/patterns/number_puzzle/deck_base.h"
#include "games/patterns/number_puzzle/game_board.h"
#include "games/patterns/number_puzzle/ordered_puzzle_scene.h"
#include "tools/play/player.h"

namespace HalvoGameCommon::woodenpuzzles
{

struct NumberPuzzlePlayer : PlayerOf<OrderedPuzzleScene> {
    void move() override
    {
        if (WoodPiece* piece = getRestingPiece()) drag(piece, scene->getBoard()->getSlot(piece->getMotif()));
    }

    bool moveWrong() override
    {
        waitUntil([this] { return getRestingPiece(); }, "a piece is there");
        drag(getRestingPiece(), Spot(scene->getBoard(), {1790, 10}));
        return true;
    }

    WoodPiece* getRestingPiece() const
    {
        for (WoodPiece* piece : scene->getTray()->getPieces())
            if (piece->getNumberOfRunningActions() == 0) return piece;
        return nullptr;
    }
};

static const Plays<NumberPuzzlePlayer> numberPuzzle;

} // namespace HalvoGameCommon::woodenpuzzles
