#pragma once

#include <string>

#include "users/vesk_game_state_cc.h"

// Hears how the running game goes, and counts.
class GameControllerResponder
{
public:
    GameControllerResponder() : gameState(VeskGameStateCC::create()) {}
    GameControllerResponder(const GameControllerResponder&) = delete;
    GameControllerResponder& operator=(const GameControllerResponder&) = delete;
    virtual ~GameControllerResponder() = default;

    virtual void onStartNewGame() { gameState->clear(); }
    virtual void onBeginWithTotalProblems(int count) { gameState->setTotalProblem(count); }
    virtual void onGameComplete() {}
    virtual void onReady();
    virtual void onAnswerEntered(std::string& /*answer*/) {}
    virtual int onSolve(); // 1; -1, and nothing is counted, when no problem is ready
    virtual void onSkip() { onGameComplete(); }
    virtual void onHint();
    virtual void onMiss();
    virtual void onResume() {}
    virtual void onPause() {}
    virtual void onNextProblem();
    virtual void setCorrectAnswer(int /*answer*/) {}

    // From its last answer on a game counts, however it is left: it is booked once, when its result appears or when
    // the app is put away before. False: it isn't finished.
    virtual bool bookFinishedGame() { return gameState->isLastProblem(); }

    Ref<VeskGameStateCC> gameState;
    bool problemReady = false; // hints, misses and solves count
};
