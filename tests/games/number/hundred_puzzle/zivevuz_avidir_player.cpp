#include "games/number/hundred_puzzle/zivevuz_avidir_scene.h"
#include "tests/games/number/common/board_player.h"

namespace ZivevuzAvidir
{

struct HundredPuzzlePlayer : NumberGames::BoardPlayer<ZivevuzAvidirScene> {
    void move() override
    {
        if (BoardPiece* piece = getFrontPiece()) bring(piece, getAnchorCell(piece->getShape()));
    }
};

static const Plays<HundredPuzzlePlayer> player;

} // namespace ZivevuzAvidir
