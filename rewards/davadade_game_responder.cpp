#include "rewards/davadade_game_responder.h"

#include "aipractice/ai_practice_manager.h"
#include "app/app_controller.h"
#include "app/input_manager.h"
#include "app/vesk_game_info_cc.h"
#include "app/vesk_game_scene.h"
#include "daily/daily_v2_manager.h"
#include "engine/services/key_value_store.h"
#include "levelfinder/placement/level_finder_complete_scene.h"
#include "menus/titlebar.h"
#include "net/network_manager_cc.h"
#include "practice/practice_complete_view.h"
#include "practice/practice_manager.h"
#include "rewards/aipractice/ai_practice_quiz_complete_scene.h"
#include "rewards/complete_scene.h"
#include "rewards/monster_quiz_complete_scene.h"
#include "rewards/thinking_complete_scene.h"
#include "thinking/thinking_manager.h"
#include "ui/play_timer_cc.h"
#include "users/history_manager.h"
#include "users/user_manager_cc.h"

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

// --- While the game runs

void DavaDadeGameResponder::onBeginWithTotalProblems(int count)
{
    GameControllerResponder::onBeginWithTotalProblems(count);
    if (!app()->titlebar) return;
    app()->titlebar->setGameState(gameState);
    app()->titlebar->disableHintButton();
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
    if (!problemReady || !app()->getIsInGame()) return -1;
    if (app()->titlebar) app()->titlebar->disableHintButton();
    if (auto* pad = getAnswerPad()) pad->setEnabled(false);
    const VeskGameInfoCC* game = app()->currentGameInfo;
    if (game && game->successEffectOnSolve) {
        if (!game->isThinkingGame)
            app()->launchSuccess2(gameState->streak, game->isMonsterGame);
        else if (gameState->getCurrentProblem() == gameState->getTotalProblem() - 1)
            app()->launchThinkingSuccess();
    }
    return GameControllerResponder::onSolve();
}

void DavaDadeGameResponder::onHint()
{
    GameControllerResponder::onHint();
    if (problemReady) updateProgress();
}

void DavaDadeGameResponder::onMiss()
{
    if (!problemReady || !app()->getIsInGame()) return;
    if (auto* pad = getAnswerPad()) pad->setEnabled(false);
    GameControllerResponder::onMiss();
    const VeskGameInfoCC* game = app()->currentGameInfo;
    if (!game) return;
    if (game->hintAfterMiss && app()->titlebar) app()->titlebar->enableHintButton();
    if (game->failEffectOnMiss) app()->launchFail(game->isMonsterGame);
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

void DavaDadeGameResponder::onResume()
{
    app()->playTimer->resume();
    if (app()->gameScene) app()->gameScene->handleResume();
}

void DavaDadeGameResponder::onPause()
{
    app()->playTimer->pause();
    if (app()->gameScene) app()->gameScene->handlePause();
    DailyV2Manager::getInstance()->resetCurrentDailyGame();
}

// --- The end

static void book(int stars, VeskGameStateCC* state)
{
    UserManagerCC::getInstance()->gameCompleted(stars, app()->playTimer->stop(), state);
}

static bool isCleared(const VeskGameStateCC* state)
{
    return state->currentProblemState && state->currentProblemState->solved;
}

static void bookHistory()
{
    auto* child = UserManagerCC::getInstance();
    child->recordGameHistory();
    NetworkManagerCC::getInstance()->getHistory(child->currentUserId, [](bool succeeded, Json::Value& data) {
        if (succeeded) HistoryManager::getInstance()->serverHistory = data;
    });
}

static Node* finishPractice(const std::string& game, GameModeEnum mode, VeskGameStateCC* state)
{
    auto* practice = PracticeManager::getInstance();
    book(app()->getStarsCollected(), state);
    Node* result = nullptr;
    if (game == "PracticeQuiz") {
        practice->gameCompleted(state->perfectCount + state->hintedCount + state->missedCount,
                                state->getTotalProblem());
        result = PracticeCompleteView::create();
        app()->handleGameComplete();
    } else {
        // A quiz that was left stays open: no other game ends it.
        if (mode == GameModeEnum::practice && practice->getState() == PracticeManager::Playing)
            practice->gameCompleted(0, 0);
        result = make<CompleteScene>();
    }
    if (mode == GameModeEnum::parents) bookHistory();
    return result;
}

// Keeps the books, and gives what to show over the game. Null: the game is left at once.
static Node* finish(const VeskGameInfoCC* game, GameModeEnum mode, VeskGameStateCC* state)
{
    if (game && game->isMonsterGame) {
        book(0, state);
        return MonsterQuizCompleteScene::createScene();
    }
    switch (mode) {
    case GameModeEnum::practice:
    case GameModeEnum::practiceChoice:
    case GameModeEnum::parents:
        return finishPractice(game ? game->gameName : "", mode, state);
    case GameModeEnum::levelTest:
        app()->handleGameComplete();
        return nullptr;
    case GameModeEnum::levelFinder:
        return make<LevelFinder::LevelFinderCompleteScene>();
    case GameModeEnum::aiPractice:
        return AIPracticeQuizCompleteScene::create();
    case GameModeEnum::brainPower:
        return ThinkingCompleteScene::create(isCleared(state));
    default:
        UserManagerCC::getInstance()->recordGameHistory();
        book(app()->getStarsCollected(), state);
        return CompleteScene::createScene();
    }
}

void DavaDadeGameResponder::onGameComplete()
{
    if (!app()->getIsInGame()) return; // left meanwhile
    const VeskGameInfoCC* game = app()->currentGameInfo;
    GameModeEnum mode = app()->getCurrentGameMode();
    if (mode == GameModeEnum::aiPractice) AIPracticeManager::getInstance()->gameComplete();
    if (mode == GameModeEnum::brainPower) ThinkingManager::getInstance()->gameComplete(isCleared(gameState));
    if (mode == GameModeEnum::aiPractice || (game && game->isLearningReadiness)) updateProgress();

    Ref<Scene> holder = app()->gameRootScene;
    if (!holder) return;
    if (Node* result = finish(game, mode, gameState)) holder->addChild(result);
    app()->playTimer->start();
}

void DavaDadeGameResponder::reset()
{
    UserManagerCC::getInstance()->removeAllUsers();
    KeyValueStore::getInstance()->setBool("isFirstDefaultUser", false);
    KeyValueStore::getInstance()->flush();
}
