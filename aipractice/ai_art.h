#pragma once

#include <string>

#include "aipractice/ai_practice_manager.h"
#include "engine/animation/skeleton.h"
#include "engine/engine.h"
#include "ui/text/digit_row.h"

// The pictures, figures and sounds of the adaptive practice, by their names without folder and ending.
namespace aiArt
{

inline constexpr Color kTitleColor{255, 252, 243};

std::string getPicture(const std::string& name);
Sprite* createPicture(const std::string& name);
Skeleton* createFigure(const std::string& name, const std::string& atlas = ""); // "": its own
Skeleton* createBadge(const AIPracticeManager::BadgeInfo& badge);
void playSound(const std::string& name);

DigitRow::Style getDigits(const std::string& size); // "large", "small" or "smaller"
Node* createStarCount(int stars);                   // ×15
Node* createShare(int part, int whole);             // 7/15

// The card of the result and of the survey, with its title; above the screen's middle, from where it drops.
Sprite* createPopup(const std::string& titleKey);

} // namespace aiArt
