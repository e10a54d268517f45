/*
 * Declares the scene that plays a list of problems in turn, keeping the list, the place in it and
 * the view on stage. Answers from the view's callbacks and from onCorrect all pass through react.
 */
#pragma once

#include "foundation/sentence_table.h"
#include "practice/practice_scene.h"
#include "practice/problems/practice_problem_unit.h"

class PracticeProblemViewBase;

// Up to 15 problems of a unit, with one try at each.
class RegularPracticeScene : public PracticeScene
{
public:
    static RegularPracticeScene* create() { return make<RegularPracticeScene>(); }
    bool init() override;
    void prepareNewGameWithLevel(const Json::Value& level) override;
    void handleStart() override;
    void onCorrect() override { react(true); }

    // Null before the first problem and after the last has left.
    PracticeProblemViewBase* getCurrentView() const { return currentView_; }

private:
    void showProblem();
    void react(bool correct);
    void leaveProblem();

    SentenceTable sentences_;
    std::vector<PracticeProblemUnit> problemList_;
    size_t problemIndex_ = 0;
    PracticeProblemViewBase* currentView_ = nullptr;
};
