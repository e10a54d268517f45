#pragma once

#include <vector>

#include "engine/base/geometry.h"

namespace HalvoGameCommon
{

// Of `count` things side by side, how far thing `index` is from their middle.
float spread(int index, int count, float step);

struct Rows {
    engine::Vec2 step; // from a thing to the next, and from a row to the one below
    int length = 5;
    bool centersShortRow = false; // else it begins where a full row would
    float gapBetweenTens = 0;     // more, after every second row
};
// The centres of `count` things in rows, from the top left, around (0, 0).
std::vector<engine::Vec2> placeInRows(int count, const Rows& rows);

// A random place in the area, at least `room` away from those taken or, where it's full, as far as can be found.
engine::Vec2 drawFreePlace(engine::Rect area, const std::vector<engine::Vec2>& taken, float room);

} // namespace HalvoGameCommon
