#pragma once

#include <vector>

#include "engine/base/geometry.h"
#include "games/counting/counting/counting_problems.h"

namespace HalvoGameCommon::Counting
{

// The half of the game area in which the things lie.
inline constexpr engine::Size kPanel{1024, 1440};

// Trays for ten single pieces each, from the top.
inline constexpr engine::Size kFrame{820, 360};
inline constexpr int kInFrame = 10;
inline constexpr engine::Vec2 kFrames[] = {{102, 1000}, {102, 540}, {102, 80}}; // bottom left corners

// A thing on the panel: a single piece or a pack.
struct Place {
    int pieces;
    engine::Vec2 position; // its middle
    float scale;           // as much as there is room for
};

// `picture`: the size of one thing.
std::vector<Place> arrange(const Problem& problem, Arrangement arrangement, engine::Size picture);

} // namespace HalvoGameCommon::Counting
