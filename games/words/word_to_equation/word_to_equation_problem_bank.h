#pragma once

#include "app/problem_bank.h"

namespace WordToEquation
{

// Draws a game's problems from the level's file.
class WordToEquationProblemBank : public ProblemBank
{
public:
    Json::Value generateParameters(int level) override;
    static int getPanelCount(int level) { return level >= 14 ? 9 : level >= 7 ? 7 : 5; }
};

} // namespace WordToEquation
