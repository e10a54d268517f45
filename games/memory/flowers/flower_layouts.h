#pragma once

#include <map>
#include <string>

#include "engine/base/geometry.h"

namespace HalvoGameCommon::Flowers
{

using Layout = std::map<int, engine::Vec2>; // places on the board, by their ids

std::map<int, Layout> readLayouts(const std::string& sheet); // by their numbers

} // namespace HalvoGameCommon::Flowers
