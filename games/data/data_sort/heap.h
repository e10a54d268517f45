#pragma once

#include <vector>

#include "engine/base/geometry.h"

namespace HalvoGameCommon::DataSort
{

// Where something that is put down at `wanted` comes to lie: there, or a step aside within the
// area if it would crowd the others.
engine::Vec2 getDropPos(engine::Vec2 wanted, const std::vector<engine::Vec2>& others, engine::Rect area);

} // namespace HalvoGameCommon::DataSort
