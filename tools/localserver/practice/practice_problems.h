#pragma once

#include <random>
#include <string>
#include <vector>

#include "aipractice/ai_practice_manager.h"
#include "aipractice/ai_problem_info.h"
#include "practice/generator/problem_data.h"

namespace localserver
{

// The problems of the adaptive practice, in ten levels an operation. Its random source is its own: the
// server may run in the app's process.
class PracticeProblems
{
public:
    PracticeProblems(AIOperationType operation, int level, std::seed_seq& seed);

    // As AIProblemInfo reads it. It asks nothing that the earlier ones asked, or, where all have come, not what the
    // last one did.
    std::string draw(const std::vector<std::string>& earlier);

private:
    using Sum = ProblemData::Problem;

    std::string drawAny();
    Sum drawSum();
    std::vector<int> drawWrongChoices(int answer, const std::vector<int>& slips);
    int drawNumber(int low, int high) { return std::uniform_int_distribution(low, high)(random_); }

    AIOperationType operation_;
    int level_;
    std::mt19937 random_;
};

} // namespace localserver
