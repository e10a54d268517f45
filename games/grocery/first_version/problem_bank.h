#pragma once

#include "app/problem_bank.h"
#include "games/grocery/first_version/stage.h"

namespace DezoRurozir
{

// Hands over all levels of the list, and which of them is to be played.
class DezoRurozir_ProblemBank : public ProblemBank
{
public:
    Json::Value generateParameters(int level) override;
    static Level readLevel(const Json::Value& parameters); // of no kind where it isn't listed
};

} // namespace DezoRurozir
