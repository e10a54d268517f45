#pragma once

#include "foundation/sentence_table.h"
#include "practice/practice_scene.h"

class PracticeSubviewRobot;
class TrueFalseProblemView;

// Statements to call true or false. The robot mends the false ones, and breaks down at the third miss.
class TrueFalsePracticeScene : public PracticeScene
{
public:
    static TrueFalsePracticeScene* create() { return make<TrueFalsePracticeScene>(); }
    bool init() override;
    void prepareNewGameWithLevel(const Json::Value& level) override;
    void handleStart() override;
    void onCorrect() override;

    TrueFalseProblemView* getCurrentView() const { return currentView_; }

private:
    void showProblem();
    void react(bool correct, bool pressedTrue);
    void goOn();

    SentenceTable sentences_;
    Json::Value problems_;
    Json::ArrayIndex problemIndex_ = 0;
    TrueFalseProblemView* currentView_ = nullptr;
    PracticeSubviewRobot* robot_ = nullptr;
};
