// How AppController shows, over the running game, whether an answer was right.

#include <algorithm>

#include "aipractice/ai_practice_manager.h"
#include "app/app_controller.h"
#include "app/game_controller.h"
#include "app/input_manager.h"
#include "app/success_flight.h"
#include "app/vesk_game_info_cc.h"
#include "app/vesk_game_scene.h"
#include "audio/game_sound_manager.h"
#include "audio/halvo_game_sound_manager.h"
#include "engine/animation/skeleton.h"
#include "foundation/spine_util.h"
#include "menus/progress_indicator_cc.h"
#include "menus/titlebar.h"
#include "rewards/reaction_view_cc.h"

static ProgressIndicatorCC* getProgress(Titlebar* bar)
{
    return bar ? bar->getProgressIndicator() : nullptr;
}

static SuccessFlight::Look getFlightLook(GameModeEnum mode, bool gem)
{
    SuccessFlight::Look look;
    look.star = "reaction/commonEffect_image_largerstar.png";
    look.flash = "menu_ui/common_effect_successelement_forProgressBar.png";
    look.sparks = "reaction/common_effect_successelement0";
    look.sparkEnding = ".png";
    look.sparkKinds = 8;
    look.spins = !gem;
    if (mode == GameModeEnum::aiPractice) {
        bool isTimed = AIPracticeManager::getInstance()->currentPracticeType == AIPracticeType::timed;
        look.star =
            isTimed ? "reaction/commonEffect_image_largering_g.png" : "reaction/commonEffect_image_largering.png";
        look.flash = "";
        look.sparkEnding = "_2.png";
        look.sparkKinds = 6;
    } else if (!gem) {
        look.scale = 0.7f;
    }
    if (gem) look.star = "reaction/commonEffect_image_largegem.png";
    return look;
}

void AppController::launchSuccess2(int streak, bool gem)
{
    constexpr int kFewest = 30, kForEachInARow = 15, kMostMore = 90;
    const Vec2 kToGem(38.5f, 29.5f), kToStar(18, 18);
    auto* progress = getProgress(titlebar);
    if (!progress || !gameRootScene) return;
    GameSoundManager::shared()->playFlyingStartEffectSound();
    Vec2 target = progress->convertToWorldSpace(progress->getCurrentBallPos());
    if (gem)
        target = target + kToGem;
    else if (currentGameMode != GameModeEnum::practice && currentGameMode != GameModeEnum::aiPractice)
        target = target + kToStar;
    int sparks = kFewest + std::min(kForEachInARow * streak, kMostMore);
    gameRootScene->addChild(SuccessFlight::create(getFlightLook(currentGameMode, gem), sparks, target, progress));
}

void AppController::launchSuccess(int count, bool gem)
{
    constexpr int kMost = 6, kForEach = 20, kFewest = 20;
    auto* progress = getProgress(titlebar);
    if (!progress || !gameRootScene) return;
    GameSoundManager::shared()->playFlyingStartEffectSound();
    reactionView->setParticleRate(float(std::min(count, kMost) * kForEach + kFewest));
    if (reactionView->getParent()) reactionView->stop();
    gameRootScene->addChild(reactionView);
    Vec2 ball = progress->getCurrentBallPos() + progress->getCurrentBallSize() / 2;
    reactionView->launchSuccessStar(progress->convertToWorldSpace(ball), gem);
}

void AppController::launchThinkingSuccess()
{
    if (!gameRootScene) return;
    Size window = Director::getInstance()->getWinSize();
    auto* praise =
        SpineUtil::createSkeletonAnimation("Menu/thinking/think_correct.json", "Menu/thinking/think_correct.atlas");
    praise->setPosition(window.width / 2, window.height / 2);
    praise->setAnimation(0, "correct", false);
    gameRootScene->addChild(praise);
    HalvoGameCommon::HalvoGameSoundManager::getInstance()->playEffectSound("Sounds/thinking/sfx_complete.mp3");
}

void AppController::launchFail(bool gem)
{
    bool isSilent = currentGameInfo && currentGameInfo->isLearningReadiness &&
                    (currentGameInfo->gameName == "LearningReadinessIceCream" ||
                     currentGameInfo->gameName == "LearningReadinessFlowers");
    if (isSilent || !gameRootScene) return;
    GameSoundManager::shared()->playMissEffectSound();
    reactionView->removeFromParent();
    gameRootScene->addChild(reactionView);
    reactionView->launchFail(gem);
    if (auto* progress = getProgress(titlebar)) progress->onMissAnimationCallback();
}

// --- Hints and counts

static HalvoGameCommon::HalvoNumberPadBaseCC* getAnswerPad(const VeskGameScene* scene)
{
    return scene->usesAnswerPad ? InputManager::getInstance()->answerPad.get() : nullptr;
}

bool AppController::showHint()
{
    if (!gameScene) return false;
    auto* pad = getAnswerPad(gameScene);
    if (pad) pad->showHint();
    if (!gameScene->showHint() && !pad) return false;
    GameSoundManager::shared()->playHelpSound();
    GameController::getInstance()->responder->onHint();
    return true;
}

void AppController::hideHint()
{
    if (!gameScene) return;
    if (auto* pad = getAnswerPad(gameScene)) pad->hideHint();
    gameScene->hideHint();
}

void AppController::setProgressMultiplier(int multiplier)
{
    if (auto* progress = getProgress(titlebar)) progress->setMultiplier(multiplier);
}

int AppController::getStarsCollected() const
{
    const VeskGameStateCC& state = *GameController::getInstance()->responder->gameState;
    int stars = currentGameInfo && currentGameInfo->isLearningReadiness
                    ? state.passedLevelCount
                    : std::max(0, state.missedCount + state.perfectCount - state.hintedCount);
    auto* progress = getProgress(titlebar);
    return stars * std::max(1, progress ? progress->getMultiplier() : 1);
}

PhysicsWorld* AppController::getPhysicsWorld() const
{
    return gameRootScene ? gameRootScene->getPhysicsWorld() : nullptr;
}
