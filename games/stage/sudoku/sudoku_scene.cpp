/*
 * Fits the puzzles into the shared stage scene: it loads those of the level and makes a stage for
 * the one asked for. The debug switch lives here, so it outlasts the single stage.
 */
#include "games/stage/sudoku/sudoku_scene.h"

#include "gamekit/kit_game.h"

namespace HalvoGameCommon::Sudoku
{

static const KitGame<SudokuScene> sudoku("Sudoku");

bool SudokuScene::init()
{
    if (!initFrame({.bank = "sudoku.bank", .width = 2732})) return false;
    addBackdrop("bg.png");
    addOnlooker(5, {-830, 40});
    addDebugButton("Debug", {25, 100}, anchor::topLeft, 60, [this] {
        showDebugHint_ = !showDebugHint_;
        if (getStage()) getStage()->getBoard()->showDeducible(showDebugHint_);
    });
    return true;
}

size_t SudokuScene::loadProblems()
{
    problems_ = loadPuzzles(getLevel());
    return problems_.size();
}

ProblemStage* SudokuScene::createStage(size_t index, Size size, bool)
{
    return make<Sudoku_stage>(problems_[index], size);
}

void SudokuScene::onStageAdded(ProblemStage*, bool)
{
    // A new board starts with the display off, so it has to be told the switch's present state.
    getStage()->getBoard()->showDeducible(showDebugHint_);
}

} // namespace HalvoGameCommon::Sudoku
