#include "games/boards/hundreds_board/hundreds_board_scene.h"
#include "tools/play/player.h"

namespace HalvoGameCommon::HundredsBoard
{

struct HundredsBoardPlayer : PlayerOf<HundredsBoardScene> {
    void move() override
    {
        if (scene->takesTiles()) lay(scene->getProblem().answer);
    }

    bool moveWrong() override
    {
        waitUntil([this] { return scene->takesTiles(); }, "the board is laid");
        lay(scene->getProblem().answer == 1 ? 2 : 1);
        return true;
    }

    void lay(int number)
    {
        wait(0.4f); // the tiles pop in
        drag("#tile" + std::to_string(number), findNamed(scene, "slot"));
    }
};

static const Plays<HundredsBoardPlayer> hundredsBoard;

} // namespace HalvoGameCommon::HundredsBoard
