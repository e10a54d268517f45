#pragma once

#include <string>

#include "engine/animation/skeleton.h"

// The figure of a monster, standing on its origin. One that isn't drawn looks like the first.
// It can play idle, idle_c, clear, happy, popup_catch and popup_catch_loop.
namespace Monster
{

enum class Skin { card, map };

engine::Skeleton* createFigure(int pictureNumber, int pictureVariant, Skin skin);
engine::Skeleton* createFigure(const std::string& monsterId, Skin skin);

// Idles for good, with short chance pauses, so that neighbours don't move in step. A `playful`
// one cheers now and then. Another animation ends the cycle, once the figure's actions are stopped.
void startIdleCycle(engine::Skeleton* figure, bool playful = false);

// The sign of what a monster asks about: "number", "geometry" and so on.
std::string getCategoryIconPath(const std::string& category);

} // namespace Monster
