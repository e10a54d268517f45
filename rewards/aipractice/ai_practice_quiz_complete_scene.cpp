/*
 * Plays the result popup of an AI practice as a chain of timed steps and then leads on. onEnter()
 * drops the popup in and startAnimation() begins the chain; from then on each step, once finished,
 * calls updateAnimation(), which works out from what is already shown which step comes next.
 * showButton() ends the chain and opens the gate in confirm(), which button, reward box and back
 * key share. onClickedConfirm() then picks the reward view, the survey or the end of the game.
 */
#include "rewards/aipractice/ai_practice_quiz_complete_scene.h"

#include <algorithm>

#include "aipractice/ai_art.h"
#include "app/app_controller.h"
#include "app/vesk_game_scene.h"
#include "audio/game_sound_manager.h"
#include "audio/play_sound.h"
#include "menus/titlebar.h"
#include "rewards/aipractice/ai_practice_quiz_reward.h"
#include "rewards/aipractice/ai_practice_quiz_survey_scene.h"
#include "rewards/aipractice/ring_gauge.h"
#include "ui/buttons/picture_button.h"
#include "ui/place.h"
#include "ui/run_after.h"
#include "ui/skeleton_steps.h"

bool AIPracticeQuizCompleteScene::init()
{
    if (!initOverlay()) return false;
    addPopup();
    return true;
}

bool AIPracticeQuizCompleteScene::isGaugeFilled() const
{
    return session_.startGauge + session_.ringCount >= AIPracticeManager::kGaugeFull;
}

// --- One thing after the other: each step ends by asking updateAnimation() for the next

void AIPracticeQuizCompleteScene::onEnter()
{
    Node::onEnter();
    popup_->runAction(act::sequence({createDrop(), act::delay(0.1f), act::call([this] { startAnimation(); })}));
    aiArt::playSound("se_result_window");
}

void AIPracticeQuizCompleteScene::startAnimation()
{
    // The pulse takes 0.1 + 0.2 + 0.12 = 0.42 seconds, so the wait of 0.5 lets it end before the
    // first ring is counted.
    constexpr float kRate = 1.1f;
    if (session_.ringCount > 0) {
        ringCount_->runAction(
            act::sequence({ease::in(act::scaleTo(0.1f, 0.5f), kRate), ease::out(act::scaleTo(0.2f, 1.25f), kRate),
                           ease::in(act::scaleTo(0.12f, 1), kRate)}));
        runAfter(this, 0.5f, [this] { updateAnimation(); });
    } else if (hasSpecialItems()) {
        runAfter(this, 0.2f, [this] { updateAnimation(); });
    } else {
        showButton();
    }
}

// The order of the tests is the order of the show. A node that is still invisible marks a step as
// due, so a step must make its node visible before it calls back here, or it would run again.
// Nodes the layout did not create are null and their steps drop out.
void AIPracticeQuizCompleteScene::updateAnimation()
{
    if (displayedRingNum_ < session_.ringCount) return ringUpdate();
    if (specialItem_ && !specialItem_->isVisible()) return revealSpecialItems();
    if (bestRecordAnimation_ && !bestRecordAnimation_->isVisible()) return revealBestRecord();
    if (!isTimed()) return showButton();
    activateRewardBox();
    runAfter(this, 0.5f, [this] { showButton(); });
}

void AIPracticeQuizCompleteScene::ringUpdate()
{
    constexpr float kEach = 0.1f, kLongest = 2;
    showRings(++displayedRingNum_);
    playThenLoop(ringAnimation_, 1, "change", "idle");
    aiArt::playSound("se_ring_count");
    // Up to 20 rings come 0.1 seconds apart; more are squeezed into about 2 seconds, so 50 rings
    // come every 0.04. The count is above zero here, since updateAnimation() calls only while
    // rings are missing. This stands before the return below because timed sessions have no gauge
    // but must go on too.
    runAfter(this, std::min(kEach, kLongest / float(session_.ringCount)), [this] { updateAnimation(); });
    if (!gaugeView_) return;

    int gauge = session_.startGauge + displayedRingNum_;
    gaugeView_->setRings(gauge);
    aiArt::playSound("se_charging1");
    // Equality starts the box just once, on the ring that fills the gauge, though more rings may
    // follow.
    if (gauge == AIPracticeManager::kGaugeFull) activateRewardBox();
}

void AIPracticeQuizCompleteScene::revealSpecialItems()
{
    auto revealIcons = [this] {
        for (Skeleton* icon : specialIcons_) {
            playSound("Sounds/UI_StarAdded.mp3");
            playThenLoop(icon, 0, "enable", "idle", [this] { updateAnimation(); });
        }
    };
    // Made transparent before it becomes visible, so the row does not flash up ahead of its fade.
    specialItem_->setOpacity(0);
    specialItem_->setVisible(true);
    specialItem_->runAction(act::sequence({act::fadeIn(0.2f), act::call(revealIcons)}));
}

void AIPracticeQuizCompleteScene::revealBestRecord()
{
    bestRecordAnimation_->setVisible(true);
    playThenLoop(bestRecordAnimation_, 0, "enable", "idle",
                 [this] { runAfter(this, 0.2f, [this] { updateAnimation(); }); });
    aiArt::playSound("se_item_info_open");
}

void AIPracticeQuizCompleteScene::activateRewardBox()
{
    rewardBox_->setVisible(true);
    playOnce(rewardBox_, 0, "enable", [this] { boxBounceAnimation(); });
    // The box takes touches at once, but confirm() refuses them until the button is ready.
    auto* area = createTouchArea(rewardBoxSize_, [this] {
        if (confirm()) aiArt::playSound("se_treasurebox_touch");
    });
    place(popup_, area, rewardBox_->getPosition())->setName("box");
    aiArt::playSound("se_charging_done");
}

void AIPracticeQuizCompleteScene::boxBounceAnimation()
{
    // Restarted by its own end instead of looped, so the sound comes with every bounce.
    playOnce(rewardBox_, 0, "enable_loop", [this] { boxBounceAnimation(); });
    aiArt::playSound("se_treasurebox_bounce");
}

void AIPracticeQuizCompleteScene::showButton()
{
    constexpr float kRate = 1.2f;
    if (confirmButton_->isVisible()) return; // key and badge both lead here
    auto enable = [this] {
        confirmButton_->setEnable(true);
        // Set together with the button, because box and back key reach confirm() without passing
        // through the button's own state.
        confirmEnabled_ = true;
    };
    confirmButton_->setScale(0.5f);
    confirmButton_->setEnable(false);
    confirmButton_->setVisible(true);
    confirmButton_->runAction(act::sequence(
        {ease::in(act::scaleTo(0.15f, 1.05f), kRate), ease::out(act::scaleTo(0.05f, 1), kRate), act::call(enable)}));
}

// --- Going on

bool AIPracticeQuizCompleteScene::confirm()
{
    if (!confirmEnabled_ || !acceptPress()) return false;
    confirmButton_->setEnable(false);
    runAfter(this, 0.2f, [this] { onClickedConfirm(); });
    return true;
}

void AIPracticeQuizCompleteScene::pressDone()
{
    if (confirm()) GameSoundManager::shared()->playGeneralSelectEffect();
}

void AIPracticeQuizCompleteScene::pressBackKey()
{
    // Once the rewards are up the key counts as a tap on them, as the popup with its button is
    // soon removed.
    rewardView_ ? rewardView_->onClicked() : pressDone();
}

void AIPracticeQuizCompleteScene::onClickedConfirm()
{
    // A timed session earns the box with one ring or badge, a basic one only with a full gauge. A
    // basic session with a new badge and a gauge not yet full therefore gets the reward view
    // without a box.
    bool withBox = isTimed() ? session_.ringCount > 0 || !session_.newBadges.empty() : isGaugeFilled();
    if (withBox || hasSpecialItems())
        showRewardView(withBox);
    else if (!AIPracticeQuizSurveyScene::showIfDue())
        AppController::getInstance()->handleGameComplete();
}

void AIPracticeQuizCompleteScene::showRewardView(bool withBox)
{
    if (withBox) rewardBox_->setVisible(false);
    rewardView_ = place(this, AIPracticeQuizReward::create(withBox), getMiddle(dimLayer));
    rewardView_->show();
    runAfter(this, 1, [this] {
        removeChild(std::exchange(popup_, nullptr));
        auto* app = AppController::getInstance();
        if (app->gameScene) app->gameScene->setVisible(false);
        if (app->titlebar) app->titlebar->setVisible(false);
    });
}
