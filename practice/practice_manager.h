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

    int getState() const { return state; }
    void setState(int newState) { state = newState; }
    bool leaveQuiz(); // false: none has ended

    // --- The day's unit
    void loadChallengeInfo();                                          // another course begins at its first unit
    void setInitialState();                                            // from which of its games are cleared
    const PracticeUnit* getCurrentUnit() const { return currentUnit; } // null: the course has none
    int getGameCount() const { return int(gameFlag.size()); }
    bool isGameCleared(int index) const
    {
        return index >= 0 && index < getGameCount() && gameFlag[size_t(index)] == '1';
    }
    void startGame(int index);

    // --- A unit's quiz
    void setCurrentChallengeId(const std::string& id) { currentChallengeId = id; }
    const std::string& getCurrentChallengeId() const { return currentChallengeId; }
    void startChallenge();
    void setCurrentProblemUnit(const PracticeProblemUnit& problem) { currentProblemUnit = problem; }
    const PracticeProblemUnit& getCurrentProblemUnit() const { return currentProblemUnit; }
    int getNumSolved() const { return numSolved; }
    int getNumTotal() const { return numTotal; }
    int calculateTrophy() const;                         // 1 to 3
    int getOldTrophyCnt() const { return oldTrophyCnt; } // before this try

    // --- The end of either
    void gameCompleted(int solved, int total);

    std::string currentKind, currentKey;

private:
    PracticeManager() = default;
    void saveGameFlag() const;

    int course = -1; // none yet
    int state = None;
    const PracticeUnit* currentUnit = nullptr;
    std::string gameFlag; // a game each: "1" cleared, "0" not yet
    int gameIdx = 0;
    std::string currentChallengeId;
    PracticeProblemUnit currentProblemUnit;
    int numSolved = 0, numTotal = 0, oldTrophyCnt = 0;
};
