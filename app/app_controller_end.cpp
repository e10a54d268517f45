// How AppController leaves games. What it pops stays on the screen until the transition
// is over.

#include "aipractice/ai_practice_manager.h"
#include "aipractice/ai_practice_scene_v2.h"
#include "app/app_controller.h"
#include "app/game_controller.h"
#include "app/vesk_game_info_cc.h"
#include "app/vesk_game_scene.h"
#include "app/vesk_transition_out.h"
#include "audio/audio_manager.h"
#include "audio/game_sound_manager.h"
#include "daily/daily_v2_manager.h"
#include "engine/scene/transition.h"
#include "foundation/spine_util.h"
#include "parents/lock_screen_timer.h"
#include "practice/practice_manager.h"
#include "thinking/thinking_manager.h"
#include "ui/play_timer_cc.h"
#include "users/sync_manager_cc.h"
#include "users/user_info_cc.h"
#include "users/user_manager_cc.h"

static constexpr float kSlideSeconds = 0.5f, kCrossFadeSeconds = 0.3f;

static Director* director()
{
    return Director::getInstance();
}

// The game slides out over that scene.
static void popTo(Scene* scene)
{
    director()->popSceneWithNext(VeskTransitionOut::create(kSlideSeconds, scene));
}

void AppController::forgetGame()
{
    isInGame = false;
    currentGameInfo = nullptr;
    gameScene = nullptr;
}

void AppController::bookPlayingTime()
{
    double seconds = playTimer->stop();
    if (auto* child = UserManagerCC::getInstance()->getCurrentUserInfo()) child->user.playingTime += float(seconds);
    playTimer->start();
}

bool AppController::goHomeForBreak()
{
    auto* lock = LockScreenTimer::getInstance();
    if (currentGameMode == GameModeEnum::parents || (!lock->checkBreakTime() && !lock->checkHaveToTimerResetPopup()))
        return false;
    handleBackToTitle();
    return true;
}

// --- The result has been seen

void AppController::leaveGame()
{
    gameJustCompleted = true;
    if (PracticeManager::getInstance()->leaveQuiz()) return; // its end has a way of its own
    if (goHomeForBreak()) return;
    if (currentGameMode == GameModeEnum::aiPractice)
        director()->popSceneWithNext(transition::crossFade(kCrossFadeSeconds, AIPracticeSceneV2::createScene()));
    else
        popTo(director()->getPreviousScene());
}

void AppController::handleGameComplete()
{
    SpineUtil::prepareToRemoveCacheAll();
    bookPlayingTime();
    forgetGame();
    if (currentGameMode == GameModeEnum::levelFinder) {
        popTo(director()->getPreviousScene());
    } else if (currentGameMode == GameModeEnum::levelTest) {
        director()->popScene();
        handleSlideOutScene(true);
    } else {
        leaveGame();
    }
    SyncManagerCC::getInstance()->userUpload();
}

void AppController::handleGameReplayOrNext(VeskGameInfoCC* info, int level)
{
    SpineUtil::prepareToRemoveCacheAll();
    bookPlayingTime();
    forgetGame();
    if (goHomeForBreak()) return;
    director()->popScene();
    startThinkingGame(info, level);
}

// --- The child leaves

// In the praise after its last answer the game is won all the same.
void AppController::closeBooks()
{
    auto* responder = GameController::getInstance()->responder;
    if (responder->bookFinishedGame()) {
        PracticeManager::getInstance()->leaveQuiz();
        return SyncManagerCC::getInstance()->userUpload();
    }
    if (currentGameMode == GameModeEnum::brainPower) ThinkingManager::getInstance()->gameAborted();
    if (currentGameMode == GameModeEnum::aiPractice) AIPracticeManager::getInstance()->gameAborted();
    UserManagerCC::getInstance()->gameAborted(playTimer->stop(), responder->gameState);
    if (currentGameMode == GameModeEnum::daily) DailyV2Manager::resetCurrentDailyGame();
}

void AppController::handleGameQuit()
{
    if (!gameScene) return;
    AudioManager::getInstance()->stopEffectAll();
    SpineUtil::prepareToRemoveCacheAll();
    gameScene->handleQuit();
    GameSoundManager::shared()->playMenuBackEffect();
    closeBooks();
    playTimer->start();
    forgetGame();
    if (currentGameMode == GameModeEnum::levelFinder || !goHomeForBreak())
        popTo(currentGameMode == GameModeEnum::aiPractice ? AIPracticeSceneV2::createScene()
                                                          : director()->getPreviousScene());
}

void AppController::handleGameQuitImmediately()
{
    if (!gameScene) return;
    gameScene->handleQuit();
    GameSoundManager::shared()->playMenuBackEffect();
    closeBooks();
    AIPracticeManager::getInstance()->reset();
    ThinkingManager::getInstance()->reset();
    playTimer->start();
    forgetGame();
    director()->popScene();
}
