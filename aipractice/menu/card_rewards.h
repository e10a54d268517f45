#pragma once

#include "aipractice/ai_practice_manager.h"

// What a card of the menu has to show of the game that was just completed.
struct CardRewards {
    explicit CardRewards(int level = 0) : levelBefore(level), levelAfter(level) {} // nothing
    explicit CardRewards(const AIPracticeManager::PlayInfo& game)
        : levelBefore(game.startLevel), levelAfter(game.endLevel), stars(game.starsEarned), rings(game.ringCount),
          key(game.timedUnlocked), badges(game.newBadges)
    {
    }

    bool isLevelUp() const { return levelBefore < levelAfter; }
    bool fillBox() const { return stars > 0 || key || !badges.empty(); }
    bool any() const { return fillBox() || rings > 0; }

    int levelBefore, levelAfter;
    int stars = 0, rings = 0;
    bool key = false; // to the timed practice
    AIPracticeManager::Badges badges;
};
