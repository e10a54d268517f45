#pragma once

#include "engine/engine.h"

namespace HalvoGameCommon::BlockDivision
{

inline constexpr char kAtlas[] = "division2_motion.atlas";

// The colour of a problem: of its bears, its bags and its divisor.
struct Flavor {
    const char* name;
    Color highlight;
};

inline constexpr Flavor kFlavors[] = {
    {"green", {24, 190, 110}}, {"orange", {252, 125, 71}}, {"pink", {244, 88, 150}}, {"purple", {186, 88, 245}}};

} // namespace HalvoGameCommon::BlockDivision
