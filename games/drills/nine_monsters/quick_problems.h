#pragma once

#include <vector>

#include "gamekit/problems/formula.h"

namespace HalvoGameCommon::NineMonsters
{

constexpr size_t kRowsOnPage = 6;

struct Problem {
    Formula formula;
    int answer = 0;
};

// Drills of the times tables ask nothing about carrying, and have a problem twice at most.
enum class Drill { sums, tables };

std::vector<Problem> loadProblems(int level, Drill drill);

} // namespace HalvoGameCommon::NineMonsters
