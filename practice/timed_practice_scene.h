#pragma once

#include "practice/practice_scene.h"

class TimedPracticeClock;
class TimedProblemView;

// Quick facts for a minute, six at a time. One that is missed comes back until it is solved.
class TimedPracticeScene : public PracticeScene
{
public:
    static TimedPracticeScene* create() { return make<TimedPracticeScene>(); }
    bool init() override;
    void prepareNewGameWithLevel(const Json::Value& level) override;
    void handleStart() override;
    void handlePause() override { isPaused_ = true; }
    void handleResume() override { isPaused_ = false; }
    void onCorrect() override { react(true); }
    void update(float seconds) override;

    TimedProblemView* getCurrentView() const { return currentView_; }

private:
    struct Fact {
        std::string text;
        int misses = 0;
        bool solved = false;
    };

    void addDeveloperButtons();
    void addView();
    void showProblems(size_t from); // the next unsolved ones, round the end of the list
    void react(bool correct);
    void advance();

    std::vector<Fact> facts_;
    std::vector<size_t> batch_;
    size_t batchPosition_ = 0;
    float elapsed_ = 0;
    bool isPaused_ = false;
    TimedProblemView* currentView_ = nullptr;
    TimedPracticeClock* clock_ = nullptr;
};
