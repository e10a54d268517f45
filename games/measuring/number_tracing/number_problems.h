#pragma once

#include <vector>

namespace HalvoGameCommon::Tracing
{

// The level's numbers, one a problem. A row is passed over unless there is a glyph to trace for it.
std::vector<int> drawNumbersToTrace(int level);

} // namespace HalvoGameCommon::Tracing
