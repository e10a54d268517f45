#pragma once

#include "app/problem_bank.h"

namespace PlaceValue
{

// Passes on all entries of its table, whatever the level.
class PlaceValue_ProblemBank : public ProblemBank
{
public:
    Json::Value generateParameters(int level) override;
};

} // namespace PlaceValue
