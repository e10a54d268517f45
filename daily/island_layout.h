#pragma once

#include <vector>

#include "engine/engine.h"

namespace Daily
{

// Where the level's units from `first` to `last` stand, around the origin. Those that the island
// has no room for are left out.
std::vector<Vec2> getIslandLayout(int level, int first, int last);

} // namespace Daily
