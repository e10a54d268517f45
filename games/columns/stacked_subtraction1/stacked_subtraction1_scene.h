#pragma once

#include "games/columns/common/column_scene.h"
#include "games/columns/stacked_subtraction1/borrowing_tiles.h"

namespace HalvoGameCommon::StackedOperation
{

// First Column Subtraction: borrowing with tiles. The child works the borrow on them, and then types the whole
// difference.
class StackedSubtraction1Scene : public ColumnScene
{
public:
    bool init() override;
    BorrowingTiles* getTiles() const { return tiles_; }

private:
    std::vector<ColumnProblem> loadProblems() override { return loadSubtractions(getLevel(), 2); }
    void setProblem() override;
    void showProblemAnimation() override;
    bool touch(Vec2 point) override { return tiles_ && tiles_->touch(point); }
    void showNumberPad() override;
    void correctAnswerAnimation() override;
    void fadeOutProblem() override;

    Node* tileArea_ = nullptr;
    BorrowingTiles* tiles_ = nullptr;
};

} // namespace HalvoGameCommon::StackedOperation
