#pragma once

#include "games/columns/common/column_scene.h"

namespace HalvoGameCommon::StackedOperation
{

// Column Addition: carrying. The child types each column's whole sum, and its ten rises to the top of the next column.
class StackedAddition2Scene : public ColumnScene
{
public:
    bool init() override { return initWithBackground("bg_plus.png"); }

private:
    std::vector<ColumnProblem> loadProblems() override { return loadAdditions(getLevel()); }
    void setProblem() override;
    void showProblemAnimation() override;
    void setFocus();
    void correctAnswerAnimation() override;
    void regroupingAnimation();
    void nextDigit();

    StackedNumberObject* carry_ = nullptr;
};

} // namespace HalvoGameCommon::StackedOperation
