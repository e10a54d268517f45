#pragma once

#include "engine/scene/events.h"

namespace engine
{

// How far a child's finger slips in a tap, in points.
float getTapSlip();
// The same in a list, where farther means to scroll.
float getTapSlipInList();
// Whether the finger is no farther than that from where it pressed. What it pressed may have shrunk away from under it.
bool isWithinTap(const Touch* touch);

} // namespace engine
