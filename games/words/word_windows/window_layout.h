#pragma once

#include <vector>

#include "engine/engine.h"

namespace MultipleChoiceWP
{

inline constexpr int kMostInAWindow = 20;

// Where that many things stand, in half steps from the middle: rows of five at most, from the bottom up.
std::vector<Vec2> getGridOffsets(int count);

} // namespace MultipleChoiceWP
