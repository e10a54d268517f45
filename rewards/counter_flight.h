#pragma once

#include "engine/engine.h"

// A prize flies along a chance curve into its counter, swells there and shrinks to 0.4 of
// `scale`, which takes another 0.24 s. Both places are in the space of the prize's parent.
Action* createCounterFlight(Vec2 from, Vec2 counter, float seconds, float scale = 1);
