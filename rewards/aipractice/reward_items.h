#pragma once

#include <string>

#include "aipractice/ai_practice_manager.h"
#include "engine/animation/skeleton.h"
#include "engine/engine.h"

// What comes out of the treasure box of the adaptive practice.
namespace rewardItems
{

// --- One at a time. What hangs on an item shows as soon as that plays an animation.
Skeleton* createGetStarItem(int stars, bool timed);
Skeleton* createGetBadgeItem(const AIPracticeManager::BadgeInfo& badge);
Skeleton* createGetKeyItem(bool withKey); // without: the background shows it
void attach(Skeleton* item, const std::string& bone, Node* part);

// --- All in a row, each among its flares. The row is as large as the window; its children are the holders.
Node* createReview(int stars, const AIPracticeManager::Badges& badges, bool key);

} // namespace rewardItems
