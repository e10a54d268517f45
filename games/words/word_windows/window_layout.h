#pragma once

#include <vector>

#include "engine/engine.h"

namespace MultipleChoiceWP
{

inline constexpr int kMostInAWindow = 20;

// Where that many things stand, in half steps from the middle: rows of five at most, from the bottom up.
std::vector<Vec2> getGridOffsets(int count);

// How much that grid may grow to fill the room, where each thing has such a cell. Never below 1.
float getGridZoom(int count, Size cell, Size room);

} // namespace MultipleChoiceWP
