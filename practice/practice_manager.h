#pragma once

#include <string>

#include "practice/problems/practice_problem_unit.h"

struct PracticeUnit;

// The current child's practice challenges: the games of the day's unit, and the quiz that is
// being played. It begins anew for another child.
class PracticeManager
{
public:
    enum PracticeChallengeStateEnum { None, Playing, GameDone, AllGamesDone, Challenge, ChallengeDone };

    static PracticeManager* getInstance();

    int getState() const { return state_; }
    void setState(int newState) { state_ = newState; }
    bool leaveQuiz(); // false: none has ended

    // --- The day's unit
    void loadChallengeInfo();                                           // another course begins at its first unit
    void setInitialState();                                             // from which of its games are cleared
    const PracticeUnit* getCurrentUnit() const { return currentUnit_; } // null: the course has none
    int getGameCount() const { return int(gameFlag_.size()); }
    bool isGameCleared(int index) const
    {
        return index >= 0 && index < getGameCount() && gameFlag_[size_t(index)] == '1';
    }
    void startGame(int index);

    // --- A unit's quiz
    void setCurrentChallengeId(const std::string& id) { currentChallengeId_ = id; }
    const std::string& getCurrentChallengeId() const { return currentChallengeId_; }
    void startChallenge();
    void setCurrentProblemUnit(const PracticeProblemUnit& problem) { currentProblemUnit_ = problem; }
    const PracticeProblemUnit& getCurrentProblemUnit() const { return currentProblemUnit_; }
    int getNumSolved() const { return numSolved_; }
    int getNumTotal() const { return numTotal_; }
    int calculateTrophy() const;                          // 1 to 3
    int getOldTrophyCnt() const { return oldTrophyCnt_; } // before this try

    // --- The end of either
    void gameCompleted(int solved, int total);

    std::string currentKind, currentKey;

private:
    PracticeManager() = default;
    void saveGameFlag() const;

    int course_ = -1; // none yet
    int state_ = None;
    const PracticeUnit* currentUnit_ = nullptr;
    std::string gameFlag_; // a game each: "1" cleared, "0" not yet
    int gameIdx_ = 0;
    std::string currentChallengeId_;
    PracticeProblemUnit currentProblemUnit_;
    int numSolved_ = 0, numTotal_ = 0, oldTrophyCnt_ = 0;
};
