#pragma once

#include <string>

#include "engine/engine.h"

// The puzzle's files and manners, as its settings tell them.
namespace HalvoGameCommon::woodenpuzzles::WoodenPuzzleDepot
{

bool isSecondVersion(); // pieces rise in the hand, and most speak when they are in, not when they are touched

std::string getAssetPath(const std::string& name);
std::string getUIPath(const std::string& name);
Sprite* createSkinPicture(const std::string& skin, const std::string& name); // null for "-"

void playSound(const std::string& name);
void playCardHit();

} // namespace HalvoGameCommon::woodenpuzzles::WoodenPuzzleDepot
