#pragma once

#include <vector>

#include "app/problem_bank.h"

namespace LineMatching
{

constexpr int kInLine = 4; // boxes in a row or a column

class LineMatchingProblemBank : public ProblemBank
{
public:
    Json::Value generateParameters(int level) override;
};

// The pictures of a set, row by row (8 boxes) or column by column (12). Those that are four apart belong together.
// None where the set hasn't what it asks for.
std::vector<std::string> drawPictures(const Json::Value& set, int boxCount);

} // namespace LineMatching
