#pragma once

#include <optional>
#include <utility>
#include <vector>

namespace HalvoGameCommon::DaduviRiri
{

constexpr int kMostOnWheel = 9;

struct Wheel {
    int minNumber = 0, maxNumber = kMostOnWheel;

    bool shows(int number) const { return minNumber <= number && number <= maxNumber; }
};

struct ProblemStruct {
    int first = 0, second = 0; // as drawn; any other two with the same product are right too
    int answer = 0;
    Wheel left, right; // breads in a row, and rows

    // Numbers of the two wheels that fill the order.
    std::optional<std::pair<int, int>> findFactors() const;
};

// Orders that the wheels can't fill are left out.
std::vector<ProblemStruct> loadProblems(int level);

} // namespace HalvoGameCommon::DaduviRiri
