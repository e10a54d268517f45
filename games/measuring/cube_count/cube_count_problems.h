#pragma once

#include "games/measuring/cube_count/solid.h"

namespace HalvoGameCommon::CubeCount
{

// The solids to count, from the model files in that folder. Rows without one are left out.
std::vector<Solid> loadProblems(int level, const std::string& folder);

} // namespace HalvoGameCommon::CubeCount
