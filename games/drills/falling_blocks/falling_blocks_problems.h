#pragma once

#include <string>
#include <vector>

namespace HalvoGameCommon::FallingBlocks
{

struct FallingBlocksProblem {
    int id = 0; // its place in the level
    int lhs = 0;
    char op = '+'; // or '-'
    int rhs = 0, answer = 0;
};

constexpr size_t kProblemsInHalf = 6; // the machine is filled for each half of a level

// Up to twelve sums and differences: none twice in a row, or more than twice in a half.
std::vector<FallingBlocksProblem> loadProblems(int level);

// Tells of the sheet's first cell that begins or ends with a blank; "" when there is none.
std::string findBlankInSheet();

} // namespace HalvoGameCommon::FallingBlocks
