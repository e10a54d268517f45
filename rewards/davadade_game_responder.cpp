#include "rewards/davadade_game_responder.h"

#include "app/app_controller.h"
#include "app/vesk_game_info_cc.h"
#include "app/vesk_game_scene.h"
#include "menus/progress_indicator_cc.h"
#include "menus/titlebar.h"
#include "practice/input_manager.h"
#include "ui/play_timer_cc.h"

static AppController* app()
{
    return AppController::getInstance();
}

// Null unless the running game uses it
static HalvoGameCommon::HalvoNumberPadBaseCC* getAnswerPad()
{
    return app()->gameScene && app()->gameScene->usesAnswerPad ? InputManager::getInstance()->answerPad.get() : nullptr;
}

static void updateProgress()
{
    if (app()->titlebar && app()->titlebar->getProgressIndicator()) app()->titlebar->getProgressIndicator()->update();
}

void DavaDadeGameResponder::onBeginWithTotalProblems(int count)
{
    GameControllerResponder::onBeginWithTotalProblems(count);
    if (app()->titlebar) app()->titlebar->setGameState(gameState);
}

void DavaDadeGameResponder::onGameComplete()
{
    app()->handleGameComplete();
}

void DavaDadeGameResponder::onReady()
{
    GameControllerResponder::onReady();
    updateProgress();
    if (auto* pad = getAnswerPad()) {
        pad->clear();
        pad->setEnabled(true);
    }
    app()->setBackKeyEnabled(true);
}

void DavaDadeGameResponder::onAnswerEntered(std::string& answer)
{
    if (app()->gameScene) app()->gameScene->handleAnswerEntered(answer);
}

int DavaDadeGameResponder::onSolve()
{
    if (!problemReady || !app()->isInGame) return -1;
    if (auto* pad = getAnswerPad()) pad->setEnabled(false);
    const VeskGameInfoCC* info = app()->currentGameInfo;
    if (info && info->successEffectOnSolve) {
        if (!info->isThinkingGame)
            app()->launchSuccess2(gameState->streak, info->isMonsterGame);
        else if (gameState->currentProblem == gameState->totalProblem - 1)
            app()->launchThinkingSuccess();
    }
    return GameControllerResponder::onSolve();
}

void DavaDadeGameResponder::onHint()
{
    GameControllerResponder::onHint();
    updateProgress();
}

void DavaDadeGameResponder::onMiss()
{
    if (!problemReady || !app()->isInGame) return;
    if (auto* pad = getAnswerPad()) pad->setEnabled(false);
    GameControllerResponder::onMiss();
    const VeskGameInfoCC* info = app()->currentGameInfo;
    if (info && info->failEffectOnMiss) app()->launchFail(info->isMonsterGame);
}

void DavaDadeGameResponder::onResume()
{
    app()->playTimer->resume();
    if (app()->gameScene) app()->gameScene->handleResume();
}

void DavaDadeGameResponder::onPause()
{
    app()->playTimer->pause();
    if (app()->gameScene) app()->gameScene->handlePause();
}

void DavaDadeGameResponder::onNextProblem()
{
    if (problemReady) app()->hideHint();
    GameControllerResponder::onNextProblem();
}

void DavaDadeGameResponder::setCorrectAnswer(int answer)
{
    if (auto* pad = InputManager::getInstance()->answerPad.get()) pad->setCorrectAnswer(answer);
}
