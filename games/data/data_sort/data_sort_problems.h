#pragma once

#include "games/data/common/chart_problem.h"

namespace HalvoGameCommon::DataSort
{

// One for each problem number, never two with the same things. A number that has no such row
// to play is left out.
std::vector<ChartProblem> drawProblems(int level);

} // namespace HalvoGameCommon::DataSort
