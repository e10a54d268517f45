#pragma once

#include "engine/animation/skeleton.h"
#include "thinking/popups/thinking_popup.h"
#include "thinking/thinking_manager.h"

class TitleBar2;

// Fills the gauge by what the last games have brought, and hands over the prize of a full one: a trophy, or stars.
class ThinkingRewardPopup : public ThinkingPopup
{
public:
    // With `missedTrophies`: a whole gauge, for a trophy that was earned but never shown.
    // The prize flies to a counter that lies exactly over the bar's.
    static ThinkingRewardPopup* create(Node* parent, TitleBar2* bar, bool missedTrophies)
    {
        return make<ThinkingRewardPopup>(parent, bar, missedTrophies);
    }
    using ThinkingPopup::init;
    bool init(Node* parent, TitleBar2* bar, bool missedTrophies);

private:
    struct Flight {
        std::string skeleton, atlas, sound;
        float aboveMiddle;
        Node* counter;
        Vec2 target; // in the world
        std::function<void()> count;
    };

    void onShown() override;
    void updateGauge();
    void onSegmentFilled();
    void onGaugeEmptied();
    void showEmptySegment(int segment);
    void gaugeAnimationFinished();
    void showStarReward();
    void showTrophyReward();
    void addCheckButton(const Flight& flight);
    void fly(const Flight& flight);

    TitleBar2* bar_ = nullptr;
    Skeleton *gauge_ = nullptr, *speedBar_ = nullptr;
    int fillIndex_ = 0, gaugeSteps_ = 0; // segments that are full, and still to fill
    bool chargePlayed_ = false, rewardDue_ = false;
    int bonusStars_ = 0;
    const ThinkingManager::TrophyInfo* trophy_ = nullptr;
};
