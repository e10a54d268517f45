/*
 * Passes the events of a running game on to the title bar, the answer pad and the game scene, and
 * books the outcome when it ends. Both onGameComplete() and onPause() can lead to bookGame(), the
 * latter for a game that is left after its last answer. isBooked_ lets only the first of them
 * book, until onStartNewGame() clears it. Game mode decides what is booked and which result
 * appears, but monster games are sorted out before the mode is looked at.
 */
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
#include "practice/practice_complete_view.h"
#include "practice/practice_manager.h"
#include "rewards/aipractice/ai_practice_quiz_complete_scene.h"
#include "rewards/complete_scene.h"
#include "rewards/monster_quiz_complete_scene.h"
#include "rewards/thinking_complete_scene.h"
#include "tables/monster_information_cc.h"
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

void DavaDadeGameResponder::onStartNewGame()
{
    GameControllerResponder::onStartNewGame();
    isBooked_ = false;
}

void DavaDadeGameResponder::onBeginWithTotalProblems(int count)
{
    GameControllerResponder::onBeginWithTotalProblems(count);
    if (!app()->titlebar) return;
    app()->titlebar->setGameState(gameState);
    // onMiss() enables it in games with hintAfterMiss, and onSolve() disables it again.
    app()->titlebar->disableHintButton();
}

void DavaDadeGameResponder::onReady()
{
    GameControllerResponder::onReady();
    updateProgress();
    // Opens the pad that onSolve() and onMiss() have closed, so nothing can be typed between an
    // answer and the next problem. It is emptied first, or the old digits would still stand there.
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
    // -1 tells the caller that nothing was solved, because no problem is open or the game has been
    // left.
    if (!problemReady || !app()->getIsInGame()) return -1;
    if (app()->titlebar) app()->titlebar->disableHintButton();
    if (auto* pad = getAnswerPad()) pad->setEnabled(false);
    const VeskGameInfoCC* game = app()->currentGameInfo;
    if (game && game->successEffectOnSolve) {
        // A thinking game is praised for its last problem only. Problems count from 0, so of 5 it
        // is number 4. Streak and index are read here before the base class handles the solve.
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
    // Asked before the base class moves on, so it still concerns the problem that is being left.
    if (problemReady) app()->hideHint();
    GameControllerResponder::onNextProblem();
}

void DavaDadeGameResponder::setCorrectAnswer(int answer)
{
    // Goes past getAnswerPad(), so the answer is set even when no game scene is there yet or the
    // scene doesn't use the pad.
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
    // Once the last answer is in, the game counts even if the child leaves before the result is
    // shown.
    bookFinishedGame();
    if (app()->gameScene) app()->gameScene->handlePause();
    DailyV2Manager::getInstance()->resetCurrentDailyGame();
}

// --- The end

static void bookStars(int stars, VeskGameStateCC* state)
{
    // Stops the timer to get the playing time, so each way through book() may come here only once.
    // bookGame() starts it again afterwards.
    UserManagerCC::getInstance()->gameCompleted(stars, app()->playTimer->stop(), state);
}

static bool isCleared(const VeskGameStateCC* state)
{
    // Without a current problem the game counts as not cleared.
    return state->currentProblemState && state->currentProblemState->solved;
}

// The report behind the game counts it.
static void bookHistory(const VeskGameStateCC* state)
{
    auto* child = UserManagerCC::getInstance();
    child->recordGameHistory(state);
    // Comes after the recording, so that the fetched history can include this game. What the
    // callback receives is not needed here.
    HistoryManager::getInstance()->fetchHistory(child->currentUserId, [](bool, Json::Value&) {});
}

static bool isPracticeQuiz(const VeskGameInfoCC* game)
{
    return game && game->gameName == "PracticeQuiz";
}

static void bookPractice(const VeskGameInfoCC* game, GameModeEnum mode, VeskGameStateCC* state)
{
    auto* practice = PracticeManager::getInstance();
    bookStars(app()->getStarsCollected(), state);
    // A quiz reports how many problems have an outcome, and the total: 6 perfect, 2 hinted and 1
    // missed of 10 give 9 and 10.
    if (isPracticeQuiz(game))
        practice->gameCompleted(state->perfectCount + state->hintedCount + state->missedCount,
                                state->getTotalProblem());
    else if (mode == GameModeEnum::practice && practice->getState() == PracticeManager::Playing)
        practice->gameCompleted(0, 0); // a quiz that was left stays open: no other game ends it
    if (mode == GameModeEnum::parents) bookHistory(state);
}

static void bookProgress(const VeskGameInfoCC* game, GameModeEnum mode, VeskGameStateCC* state)
{
    auto* child = UserManagerCC::getInstance();
    const MonsterInformationCC* monster = app()->currentMonster;
    bool isMonsterGame = game && game->isMonsterGame;
    auto* plan = DailyV2Manager::getInstance();
    // Holds in any mode. A monster game without a current monster skips the capture, yet in the
    // daily plan it still clears its item and unit below.
    if (isMonsterGame && monster) {
        child->captureMonster(monster->monsterId, state, monster->assessmentId);
        plan->setMonsterResult(monster->monsterId, state->isMonsterCaptured());
    }
    if (mode == GameModeEnum::daily) {
        DailyV2Manager::resetCurrentDailyGame();
        plan->itemCleared();
        if (isMonsterGame) plan->unitCleared(state->isMonsterCaptured());
    } else if (mode == GameModeEnum::mission) {
        child->missionProgressed("");
    }
}

static void book(const VeskGameInfoCC* game, GameModeEnum mode, VeskGameStateCC* state)
{
    // Leaves before the switch, so a monster game is booked alike in each mode: no stars, but its
    // playing time and its progress.
    if (game && game->isMonsterGame) {
        bookStars(0, state);
        return bookProgress(game, mode, state);
    }
    switch (mode) {
    case GameModeEnum::levelTest:
    case GameModeEnum::levelFinder:
        // Only the time is booked for these two: no stars, no history and no progress.
        return UserManagerCC::getInstance()->addPlayingTime(app()->playTimer->stop());
    case GameModeEnum::aiPractice:
        return AIPracticeManager::getInstance()->gameComplete();
    case GameModeEnum::brainPower:
        return ThinkingManager::getInstance()->gameComplete(isCleared(state));
    case GameModeEnum::practice:
    case GameModeEnum::practiceChoice:
    case GameModeEnum::parents:
        return bookPractice(game, mode, state);
    // Daily games and missions come here too, as they have no case of their own. They get all
    // three: history, stars with the time, and progress.
    default:
        UserManagerCC::getInstance()->recordGameHistory(state);
        bookStars(app()->getStarsCollected(), state);
        bookProgress(game, mode, state);
    }
}

void DavaDadeGameResponder::bookGame()
{
    // Set before the booking starts, so stars and progress go in once even if onPause() follows
    // onGameComplete().
    if (std::exchange(isBooked_, true)) return;
    book(app()->currentGameInfo, app()->getCurrentGameMode(), gameState);
    app()->playTimer->start(); // from here on it measures the time with the result
}

bool DavaDadeGameResponder::bookFinishedGame()
{
    bool isAtLast = gameState->getCurrentProblem() + 1 == gameState->getTotalProblem();
    if (isAtLast && isCleared(gameState)) { // only its praise was to come
        // The last problem is marked as solved, but the game stands still at it: of 10 problems,
        // at index 9. The solve is made up for here, before the check below reads the state.
        // Calling the base class directly leaves out the success effects of onSolve() above.
        GameControllerResponder::onSolve();
        updateProgress();
    }
    // The adaptive practice is judged by its own manager, the other modes by the state of the
    // game.
    bool isFinished = app()->getCurrentGameMode() == GameModeEnum::aiPractice
                          ? AIPracticeManager::getInstance()->hasAllAnswers()
                          : gameState->isLastProblem();
    if (app()->getIsInGame() && isFinished) bookGame();
    // Also true for a game that was booked before this call.
    return isBooked_;
}

// What to show over the game. Null: the game is left at once.
static Node* createResult(const VeskGameInfoCC* game, GameModeEnum mode, const VeskGameStateCC* state)
{
    if (game && game->isMonsterGame) return MonsterQuizCompleteScene::createScene();
    switch (mode) {
    case GameModeEnum::practice:
    case GameModeEnum::practiceChoice:
    case GameModeEnum::parents: {
        // A plain node here, while the default case wraps it in a scene of its own. Either way it
        // becomes a child of the game's root scene.
        if (!isPracticeQuiz(game)) return make<CompleteScene>();
        Node* result = PracticeCompleteView::create();
        // Completes the game as soon as the view exists. The view is still added afterwards, to
        // the scene that onGameComplete() holds on to.
        app()->handleGameComplete();
        return result;
    }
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
        return CompleteScene::createScene();
    }
}

void DavaDadeGameResponder::onGameComplete()
{
    if (!app()->getIsInGame()) return; // left meanwhile
    const VeskGameInfoCC* game = app()->currentGameInfo;
    GameModeEnum mode = app()->getCurrentGameMode();
    bookGame();
    if (mode == GameModeEnum::aiPractice || (game && game->isLearningReadiness)) updateProgress();
    // A Ref, because createResult() may complete the game before the result is added; the root
    // scene must live until then.
    Ref<Scene> holder = app()->gameRootScene;
    if (!holder) return;
    if (Node* result = createResult(game, mode, gameState)) holder->addChild(result);
}

void DavaDadeGameResponder::reset()
{
    UserManagerCC::getInstance()->removeAllUsers();
    KeyValueStore::getInstance()->setBool("isFirstDefaultUser", false);
    // Writes the flag out at once, together with the removal of the users.
    KeyValueStore::getInstance()->flush();
}
