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
    return session.startGauge + session.ringCount >= AIPracticeManager::kGaugeFull;
}

// --- One thing after the other: each step ends by asking updateAnimation() for the next

void AIPracticeQuizCompleteScene::onEnter()
{
    Node::onEnter();
    popup->runAction(act::sequence({createDrop(), act::delay(0.1f), act::call([this] { startAnimation(); })}));
    aiArt::playSound("se_result_window");
}

void AIPracticeQuizCompleteScene::startAnimation()
{
    constexpr float kRate = 1.1f;
    if (session.ringCount > 0) {
        ringCount->runAction(
            act::sequence({ease::in(act::scaleTo(0.1f, 0.5f), kRate), ease::out(act::scaleTo(0.2f, 1.25f), kRate),
                           ease::in(act::scaleTo(0.12f, 1), kRate)}));
        runAfter(this, 0.5f, [this] { updateAnimation(); });
    } else if (hasSpecialItems()) {
        runAfter(this, 0.2f, [this] { updateAnimation(); });
    } else {
        showButton();
    }
}

void AIPracticeQuizCompleteScene::updateAnimation()
{
    if (displayedRingNum < session.ringCount) return ringUpdate();
    if (specialItem && !specialItem->isVisible()) return revealSpecialItems();
    if (bestRecordAnimation && !bestRecordAnimation->isVisible()) return revealBestRecord();
    if (!isTimed()) return showButton();
    activateRewardBox();
    runAfter(this, 0.5f, [this] { showButton(); });
}

void AIPracticeQuizCompleteScene::ringUpdate()
{
    constexpr float kEach = 0.1f, kLongest = 2;
    showRings(++displayedRingNum);
    playThenLoop(ringAnimation, 1, "change", "idle");
    aiArt::playSound("se_ring_count");
    runAfter(this, std::min(kEach, kLongest / float(session.ringCount)), [this] { updateAnimation(); });
    if (!gaugeView) return;

    int gauge = session.startGauge + displayedRingNum;
    gaugeView->setRings(gauge);
    aiArt::playSound("se_charging1");
    if (gauge == AIPracticeManager::kGaugeFull) activateRewardBox();
}

void AIPracticeQuizCompleteScene::revealSpecialItems()
{
    auto revealIcons = [this] {
        for (Skeleton* icon : specialIcons) {
            playSound("Sounds/UI_StarAdded.mp3");
            playThenLoop(icon, 0, "enable", "idle", [this] { updateAnimation(); });
        }
    };
    specialItem->setOpacity(0);
    specialItem->setVisible(true);
    specialItem->runAction(act::sequence({act::fadeIn(0.2f), act::call(revealIcons)}));
}

void AIPracticeQuizCompleteScene::revealBestRecord()
{
    bestRecordAnimation->setVisible(true);
    playThenLoop(bestRecordAnimation, 0, "enable", "idle",
                 [this] { runAfter(this, 0.2f, [this] { updateAnimation(); }); });
    aiArt::playSound("se_item_info_open");
}

void AIPracticeQuizCompleteScene::activateRewardBox()
{
    rewardBox->setVisible(true);
    playOnce(rewardBox, 0, "enable", [this] { boxBounceAnimation(); });
    auto* area = createTouchArea(rewardBoxSize, [this] {
        if (confirm()) aiArt::playSound("se_treasurebox_touch");
    });
    place(popup, area, rewardBox->getPosition())->setName("box");
    aiArt::playSound("se_charging_done");
}

void AIPracticeQuizCompleteScene::boxBounceAnimation()
{
    playOnce(rewardBox, 0, "enable_loop", [this] { boxBounceAnimation(); });
    aiArt::playSound("se_treasurebox_bounce");
}

void AIPracticeQuizCompleteScene::showButton()
{
    constexpr float kRate = 1.2f;
    if (confirmButton->isVisible()) return; // key and badge both lead here
    auto enable = [this] {
        confirmButton->setEnable(true);
        confirmEnabled = true;
    };
    confirmButton->setScale(0.5f);
    confirmButton->setEnable(false);
    confirmButton->setVisible(true);
    confirmButton->runAction(act::sequence(
        {ease::in(act::scaleTo(0.15f, 1.05f), kRate), ease::out(act::scaleTo(0.05f, 1), kRate), act::call(enable)}));
}

// --- Going on

bool AIPracticeQuizCompleteScene::confirm()
{
    if (!confirmEnabled || !acceptPress()) return false;
    confirmButton->setEnable(false);
    runAfter(this, 0.2f, [this] { onClickedConfirm(); });
    return true;
}

void AIPracticeQuizCompleteScene::pressDone()
{
    if (confirm()) GameSoundManager::shared()->playGeneralSelectEffect();
}

void AIPracticeQuizCompleteScene::pressBackKey()
{
    rewardView ? rewardView->onClicked() : pressDone();
}

void AIPracticeQuizCompleteScene::onClickedConfirm()
{
    bool withBox = isTimed() ? session.ringCount > 0 || !session.newBadges.empty() : isGaugeFilled();
    if (withBox || hasSpecialItems())
        showRewardView(withBox);
    else if (!AIPracticeQuizSurveyScene::showIfDue())
        AppController::getInstance()->handleGameComplete();
}

void AIPracticeQuizCompleteScene::showRewardView(bool withBox)
{
    if (withBox) rewardBox->setVisible(false);
    rewardView = place(this, AIPracticeQuizReward::create(withBox), getMiddle(dimLayer));
    rewardView->show();
    runAfter(this, 1, [this] {
        removeChild(std::exchange(popup, nullptr));
        auto* app = AppController::getInstance();
        if (app->gameScene) app->gameScene->setVisible(false);
        if (app->titlebar) app->titlebar->setVisible(false);
    });
}
