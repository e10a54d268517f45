#include "app/game_controller_responder.h"

void GameControllerResponder::onReady()
{
    gameState->onReady();
    problemReady = true;
}

int GameControllerResponder::onSolve()
{
    if (!problemReady) return -1;
    gameState->onCorrect();
    gameState->onNextProblem();
    problemReady = false;
    return 1;
}

void GameControllerResponder::onHint()
{
    if (problemReady) gameState->onHint();
}

void GameControllerResponder::onMiss()
{
    if (problemReady) gameState->onMiss();
}

void GameControllerResponder::onNextProblem()
{
    if (!problemReady) return;
    gameState->onNextProblem();
    problemReady = false;
}
