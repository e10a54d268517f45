#pragma once

#include <functional>
#include <string>

#include "engine/animation/skeleton.h"

// Each replaces what the track plays. `done` runs when `once` has played through.
void playOnce(engine::Skeleton* skeleton, int track, const std::string& once, std::function<void()> done = {});
void playThenLoop(engine::Skeleton* skeleton, int track, const std::string& once, const std::string& loop,
                  std::function<void()> done = {});
