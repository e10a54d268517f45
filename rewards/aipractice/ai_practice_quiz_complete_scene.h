#pragma once

#include <string>
#include <vector>

#include "aipractice/ai_practice_manager.h"
#include "engine/animation/skeleton.h"
#include "rewards/result_overlay.h"

class AIPracticeQuizReward;
class DigitRow;
class RingGauge;
class VeskPushButton;

// The result of an adaptive practice, which has been booked. The rings are counted up, into the
// gauge of a basic one; then come special prizes or a new record, and the button. That leads
// to the rewards, to the survey or out of the game.
class AIPracticeQuizCompleteScene : public ResultOverlay
{
public:
    static AIPracticeQuizCompleteScene* create() { return make<AIPracticeQuizCompleteScene>(); }
    bool init() override;
    void onEnter() override;

private:
    bool isTimed() const { return session_.practiceType == AIPracticeType::timed; }
    bool isGaugeFilled() const;
    bool hasSpecialItems() const { return session_.timedUnlocked || !session_.newBadges.empty(); }

    // ai_practice_quiz_complete_scene_layout.cpp
    void addPopup();
    void initBasic();
    void initTimed();
    Node* addRow(const std::string& textKey, float belowTop);
    void addRingRow(float belowTop);
    void addSpecialRow(float belowTop);
    void addBestRecord();
    void addRewardBox();
    void addConfirmButton();
    void showRings(int rings);

    void startAnimation();
    void updateAnimation();
    void ringUpdate();
    void revealSpecialItems();
    void revealBestRecord();
    void activateRewardBox();
    void boxBounceAnimation();
    void showButton();

    bool confirm();
    void pressDone() override;
    void pressBackKey() override;
    void onClickedConfirm();
    void showRewardView(bool withBox);

    const AIPracticeManager::PlayInfo session_ = AIPracticeManager::getInstance()->playInfo;
    int displayedRingNum_ = 0;
    bool confirmEnabled_ = false;

    Node *popup_ = nullptr, *specialItem_ = nullptr;
    DigitRow* ringCount_ = nullptr;
    RingGauge* gaugeView_ = nullptr;
    Skeleton *ringAnimation_ = nullptr, *bestRecordAnimation_ = nullptr, *rewardBox_ = nullptr;
    std::vector<Skeleton*> specialIcons_;
    Size rewardBoxSize_;
    VeskPushButton* confirmButton_ = nullptr;
    AIPracticeQuizReward* rewardView_ = nullptr;
};
