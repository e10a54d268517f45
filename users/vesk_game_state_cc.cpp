#include "users/vesk_game_state_cc.h"

void VeskGameStateCC::clear()
{
    lastProblem = false;
    currentProblemState = nullptr;
    problemStates.clear();
    totalProblem = currentProblem = 0;
    playedCount = streak = perfectCount = hintedCount = missedCount = passedLevelCount = 0;
}

void VeskGameStateCC::setTotalProblem(int count)
{
    totalProblem = count;
    for (int i = 0; i < count; ++i) problemStates.push_back(VeskProblemStateCC::create());
    currentProblem = 0;
    currentProblemState = getProblemState(0);
}

VeskProblemStateCC* VeskGameStateCC::getProblemState(int index) const
{
    return index >= 0 && index < int(problemStates.size()) ? problemStates[size_t(index)].get() : nullptr;
}

void VeskGameStateCC::onReady()
{
    if (currentProblemState) currentProblemState->ready = true;
}

void VeskGameStateCC::onHint()
{
    if (currentProblemState) ++currentProblemState->hintCount;
}

void VeskGameStateCC::onMiss()
{
    if (!currentProblemState) return;
    ++currentProblemState->missCount;
    currentProblemState->solved = false;
}

void VeskGameStateCC::onCorrect()
{
    if (currentProblemState) currentProblemState->solved = true;
}

void VeskGameStateCC::onNextProblem()
{
    if (!currentProblemState) return;
    VeskProblemStateCC& problem = *currentProblemState;
    if (problem.solved) {
        if (problem.hintCount > 0) ++hintedCount;
        if (problem.missCount > 0) ++missedCount;
        if (problem.hintCount == 0 && problem.missCount == 0) ++perfectCount;
        ++streak;
    } else {
        streak = 0;
    }
    problem.ready = false;
    ++currentProblem;
    ++playedCount;
    if (auto* next = getProblemState(currentProblem))
        currentProblemState = next;
    else
        lastProblem = true;
}
