#pragma once

#include "practice/views/practice_problem_view_base.h"

class PracticeSubviewNumpad;

// The problem on one half, and a keypad under the child's writing hand.
class PracticeProblemViewNumpad : public PracticeProblemViewBase
{
public:
    void showAnswer() override;
    void disappear(std::function<void()> done) override;

private:
    void layOut() override;
    float addQuestion(); // the height that is left below it
    PracticeSubview* drawFigure(Size room);

    Node* area_ = nullptr;
    PracticeSubviewNumpad* pad_ = nullptr;
};
