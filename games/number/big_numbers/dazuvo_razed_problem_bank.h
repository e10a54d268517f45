#pragma once

#include <set>

#include "app/problem_bank.h"
#include "gamekit/problems/formula.h"

namespace DazuvoRazed
{

// Whether a sum or difference carries or borrows exactly once, or else not at all.
bool regroupsAsAsked(const HalvoGameCommon::Formula& formula, bool regrouping);

// {"level", "problems": [{"num1", "op", "num2", "answer"}]}, never the same problem twice.
class DazuvoRazed_ProblemBank : public ProblemBank
{
public:
    Json::Value generateParameters(int level) override;

private:
    std::set<std::string> used_;
};

} // namespace DazuvoRazed
