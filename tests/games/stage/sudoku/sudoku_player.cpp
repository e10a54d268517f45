#include "games/stage/sudoku/sudoku_scene.h"
#include "tools/play/player.h"

namespace HalvoGameCommon::Sudoku
{

// Fills only cells that it can work out.
struct SudokuPlayer : PlayerOf<SudokuScene> {
    bool isReady() const override { return Player::isReady() && scene->getStage() && scene->getStage()->isPlaying(); }
    void move() override { drop(0); }
    bool moveWrong() override
    {
        drop(1);
        return true;
    }

    void drop(int offBy)
    {
        Sudoku_stage* stage = scene->getStage();
        auto blocks = stage->getBoard()->findHintBlocks();
        if (blocks.empty()) fail("no cell can be worked out");
        int size = stage->getBoard()->getPuzzle().gridSize;
        drag(stage->getTrayItem((blocks[0]->value - 1 + offBy) % size + 1), blocks[0]);
        wait(0.2f);
    }
};

static const Plays<SudokuPlayer> sudoku;

} // namespace HalvoGameCommon::Sudoku
