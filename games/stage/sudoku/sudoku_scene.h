#pragma once

#include "games/stage/common/stage_scene.h"
#include "games/stage/sudoku/sudoku_stage.h"

namespace HalvoGameCommon::Sudoku
{

// Sudoku: the child completes grids of numerals or animals in which nothing stands twice in a row, a column or a box.
class SudokuScene : public StageScene
{
public:
    bool init() override;
    Sudoku_stage* getStage() const { return static_cast<Sudoku_stage*>(StageScene::getStage()); }

private:
    size_t loadProblems() override;
    ProblemStage* createStage(size_t index, Size size, bool continuing) override;
    void onStageAdded(ProblemStage* stage, bool continuing) override;

    std::vector<Puzzle> problems_;
    bool showDebugHint_ = false;
};

} // namespace HalvoGameCommon::Sudoku
