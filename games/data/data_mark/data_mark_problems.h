#pragma once

#include "games/data/common/chart_problem.h"

namespace HalvoGameCommon::DataMark
{

// As many as the level says, in any order. Rows that can't be played are left out.
std::vector<ChartProblem> drawProblems(int level);

} // namespace HalvoGameCommon::DataMark
