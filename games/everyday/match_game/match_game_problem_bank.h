#pragma once

#include <vector>

#include "app/problem_bank.h"

namespace MatchGame
{

// A card is "kind_value" or "kind_value_caption", as "addition_5_2 + 3". Cards of equal value match.
class MatchGameProblemBank : public ProblemBank
{
public:
    Json::Value generateParameters(int level) override;
    static std::vector<std::string> prepareProblemForLevel(int level); // none for a level that there isn't
};

std::string numberToWord(int number); // English, to 999; the hundreds have a line of their own

} // namespace MatchGame
