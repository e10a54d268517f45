#pragma once

#include <functional>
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
    bool isTimed() const { return session.practiceType == AIPracticeType::timed; }
    bool isGaugeFilled() const;
    bool hasSpecialItems() const { return session.timedUnlocked || !session.newBadges.empty(); }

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

    const AIPracticeManager::PlayInfo session = AIPracticeManager::getInstance()->playInfo;
    int displayedRingNum = 0;
    bool confirmEnabled = false;

    Node *popup = nullptr, *specialItem = nullptr;
    DigitRow* ringCount = nullptr;
    RingGauge* gaugeView = nullptr;
    Skeleton *ringAnimation = nullptr, *bestRecordAnimation = nullptr, *rewardBox = nullptr;
    std::vector<Skeleton*> specialIcons;
    Size rewardBoxSize;
    VeskPushButton* confirmButton = nullptr;
    AIPracticeQuizReward* rewardView = nullptr;
};
