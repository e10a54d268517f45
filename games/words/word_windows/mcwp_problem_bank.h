#pragma once

#include "app/problem_bank.h"

namespace MultipleChoiceWP
{

// Hands over all problems of a level's file; the game chooses among them.
class MCWP_ProblemBank : public ProblemBank
{
public:
    Json::Value generateParameters(int level) override;
};

} // namespace MultipleChoiceWP
