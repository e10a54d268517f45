#pragma once

#include <set>

#include "app/problem_bank.h"

namespace FishTank
{

// {"level", "questionType", "skipStep2", "slotType", "optionCount", "problems": [{"lhs", "op", "rhs", "answer"}]},
// never the same problem twice.
class FishTankProblemBank : public ProblemBank
{
public:
    Json::Value generateParameters(int level) override;

private:
    std::set<std::string> usedFormulas_;
};

} // namespace FishTank
