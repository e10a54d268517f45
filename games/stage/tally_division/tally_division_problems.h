#pragma once

#include <optional>
#include <string>
#include <vector>

namespace HalvoGameCommon::TallyDivision
{

inline constexpr int kMostTallies = 9; // on a plate, and in the hand

struct Problem {
    int dividend = 8, divisor = 2, quotient = 4;
};

// "12/3=4". Text of another shape is 8/2=4; numbers that the board can't hold are nothing.
std::optional<Problem> readFormula(const std::string& formula);
std::vector<Problem> drawProblems(int level);

} // namespace HalvoGameCommon::TallyDivision
