#pragma once

#include <vector>

namespace HalvoGameCommon::NumberTrain
{

enum class Order { largest, smallest, ascending, descending, smallestAndLargest, largestAndSmallest };

// A value from here on is a shape: 20070 is shape 2 at 70 percent, so shapes sort by their size.
inline constexpr int kShape = 10000;

struct Problem {
    Order order = Order::largest;
    std::vector<int> numbers; // the pieces, from the left
    std::vector<int> answers; // for the cars, from the front
};

std::vector<Problem> drawProblems(int level);

} // namespace HalvoGameCommon::NumberTrain
