#pragma once

#include "practice/views/practice_problem_view_base.h"

class PracticeSubviewClickGrid;

// Rows to fill with as many pictures as the question or its table says.
class PracticeProblemViewClick : public PracticeProblemViewBase
{
public:
    void showAnswer() override;
    void disappear(std::function<void()> done) override;

private:
    void layOut() override;

    PracticeSubviewClickGrid* grid_ = nullptr;
};
