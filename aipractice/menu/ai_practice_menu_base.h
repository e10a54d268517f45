#pragma once

#include "aipractice/menu/ai_practice_card_base.h"
#include "ui/vesk_layer.h"

class TitleBar2;

// What both menus do: start games, and let a completed game's rewards fly from its card's box into the bar.
class AIPracticeMenuBase : public VeskLayer
{
public:
    void onEnter() override;
    void onEnterTransitionDidFinish() override;
    void backKeyPressed() override;

protected:
    enum Z { guideHandZ = 100, blockerZ = 998, titleBarZ = 999, rewardZ = 9999 };
    static constexpr float kBeforeRewards = 0.2f, kEachReward = 0.5f, kLastFlight = 1;
    static AIPracticeManager* manager() { return AIPracticeManager::getInstance(); }

    bool initMenu(const std::string& screenName, Color background);
    void offer(AIPracticeCardBase* card); // its start starts its game
    virtual void playStartSound();
    // The child may have completed its first basic game on another device. True: there was no level.
    static bool repairTimedLevel(AIOperationType operation);

    // --- Rewards
    // Gives the seconds after which the next may start. `closesBox`: behind the last of them.
    float scheduleStarAndBadges(AIPracticeCardBase* card, bool closesBox);
    void fly(AIPracticeCardBase* card, Node* reward, Vec2 target, float scale, std::function<void()> landed);
    static Skeleton* createKey();

private:
    void rewardStarAnimation(AIPracticeCardBase* card, bool closesBox);
    void rewardBadgeAnimation(AIPracticeCardBase* card, const AIPracticeManager::BadgeInfo& badge, bool closesBox);
    void showBadgeCount();

    std::string screenName_;
    TitleBar2* titleBar_ = nullptr;
    int badgeCount_ = 0;
    bool cardInputEnabled_ = true;
};
