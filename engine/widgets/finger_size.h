#pragma once

#include <limits>

#include "engine/scene/events.h"

namespace engine
{

// What a finger needs or misses by, in points: those of a tablet, and on a smaller screen as many millimetres.
float getFingerPoints(float onTablets, float atMost = std::numeric_limits<float>::infinity());

// How far a child's finger slips in a tap.
float getTapSlip();
// The same in a list, unless the touch is quick: farther means to scroll.
float getTapSlipInList();
// Whether the finger is no farther than that from where it pressed. What it pressed may have shrunk away from under it.
bool isWithinTap(const Touch* touch);

} // namespace engine
