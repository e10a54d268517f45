#pragma once

#include "games/columns/common/column_scene.h"

namespace HalvoGameCommon::StackedOperation
{

// First Column Addition: partial sums. Each column's sum has a row of its own and grows to its place value; then comes
// the total.
class StackedAddition1Scene : public ColumnScene
{
public:
    bool init() override { return initWithBackground("bg_plus.png"); }

private:
    std::vector<ColumnProblem> loadProblems() override { return loadAdditions(getLevel()); }
    void setProblem() override;
    void showProblemAnimation() override;
    void setFocus();
    void correctAnswerAnimation() override;
    void nextDigit();
    void showSeparateDashLine();
    void setPartialSumsState(size_t count, AnswerState state);

    std::vector<StackedAnswerObject*> partialSums_;
    Node* lowerLine_ = nullptr;
};

} // namespace HalvoGameCommon::StackedOperation
