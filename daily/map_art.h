#pragma once

#include <string>

#include "daily/daily_v2_manager.h"
#include "engine/animation/skeleton.h"
#include "engine/engine.h"

// What the maps and their popups are made of. Names are without folder and extension.
namespace Daily
{

using Unit = DailyV2Manager::Unit;
using UnitStatus = DailyV2Manager::UnitStatus;

std::string getPicturePath(const std::string& name);
Sprite* createPicture(const std::string& name);
Skeleton* createSkeleton(const std::string& name, const std::string& atlas);
Skeleton* createFrontEffect();
Skeleton* createBackEffect();

// The eight levels share five colours, from 1: blue, green, orange, red and violet.
int getColorNumber(int level);
std::string getColorName(int colorNumber); // 0: "white"
std::string getSkinName(int colorNumber);

std::string getLevelTitle(int level);  // "Level A"
Node* createCaption(const Unit& unit); // "A3" and the day of its capture, for the side of a block
// Shows the caption on a block that is being thrown about, with its words from `wordsAt` seconds on.
void attachCaption(Node* caption, Skeleton* block, float wordsAt);
void followBone(Node* node, Skeleton* skeleton, const std::string& bone, Vec2 offset = {});

} // namespace Daily
