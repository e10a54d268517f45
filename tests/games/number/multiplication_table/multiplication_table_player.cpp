#include "games/number/multiplication_table/multiplication_table_scene.h"
#include "tests/games/number/common/board_player.h"

namespace MultiplicationTable
{

struct TimesTablePlayer : NumberGames::BoardPlayer<MultiplicationTableScene> {
    bool bringToRoom(bool right)
    {
        BoardPiece* piece = getFrontPiece();
        if (!piece) return false;
        const OpenCells& open = scene->getOpenCells();
        for (Cell cell : NumberGames::makeRectangle({}, kSide, kSide)) {
            if (!open.haveRoom(piece->getShape(), cell) || open.take(piece->getShape(), cell) != right) continue;
            bring(piece, cell);
            return true;
        }
        return false;
    }

    void move() override { bringToRoom(true); }
    bool moveWrong() override { return bringToRoom(false); }
};

static const Plays<TimesTablePlayer> player;

} // namespace MultiplicationTable
