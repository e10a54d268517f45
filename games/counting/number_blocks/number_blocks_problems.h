#pragma once

#include <vector>

namespace HalvoGameCommon::NumberBlocks
{

struct Problem {
    int number = 0;
    std::vector<int> blocks; // from left to right: 300, 50 and 2 for 352, and maybe wrong ones
};

std::vector<Problem> drawProblems(int level);
std::vector<int> drawBlocks(int number, bool withWrongOnes);

// Places count from 0, the ones.
int countDigits(int number);
int getPlaceValue(int number, int place); // 50 for the tens of 352
int getDepth(int number, int place);      // how many steps thick a block must be to end level with the others

} // namespace HalvoGameCommon::NumberBlocks
