#pragma once

#include <vector>

#include "engine/engine.h"

// How one problem went.
class VeskProblemStateCC : public Object
{
public:
    static VeskProblemStateCC* create() { return make<VeskProblemStateCC>(); }
    bool init() { return true; }

    bool ready = false;  // shown, and can be answered
    bool solved = false; // by the latest answer
    int missCount = 0, hintCount = 0;
};

// How the running game goes. Readable after its end, until the next game starts.
class VeskGameStateCC : public Object
{
public:
    static VeskGameStateCC* create() { return make<VeskGameStateCC>(); }
    bool init() { return true; }

    void clear();
    void setTotalProblem(int count); // on a clear state
    int getTotalProblem() const { return totalProblem; }
    int getCurrentProblem() const { return currentProblem; }
    bool isLastProblem() const { return lastProblem; }
    VeskProblemStateCC* getProblemState(int index) const; // null outside the game's problems

    // Of the current problem; nothing without one.
    void onReady();
    void onHint();
    void onMiss();
    void onCorrect();
    void onNextProblem(); // closes it, solved or not

    void onPassLearningReadinessLevel() { ++passedLevelCount; }
    // The prize for a game that went well: more than 79 of 100 problems at first go.
    bool isMonsterCaptured() const { return totalProblem * 0.79 < perfectCount; }

    int totalProblem = 0;
    int currentProblem = 0; // from 0; totalProblem after the last
    Ref<VeskProblemStateCC> currentProblemState;
    int playedCount = 0;
    int streak = 0;                       // solved one after the other
    int perfectCount = 0;                 // solved without a miss or a hint
    int hintedCount = 0, missedCount = 0; // solved all the same
    int passedLevelCount = 0;
    bool lastProblem = false; // the last one is closed
    std::vector<Ref<VeskProblemStateCC>> problemStates;
};
