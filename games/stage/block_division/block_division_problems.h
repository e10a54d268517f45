#pragma once

#include <string>
#include <vector>

namespace HalvoGameCommon::BlockDivision
{

struct Problem {
    int dividend = 8, divisor = 2, quotient = 4;
};

// "12/3". Text of another shape is 8/2.
Problem readDivision(const std::string& text);
// Without those that have more bags than the shelf holds.
std::vector<Problem> drawProblems(int level);

} // namespace HalvoGameCommon::BlockDivision
