#include "games/stage/block_division/block_division_problems.h"

#include "engine/services/random.h"
#include "gamekit/problems/problem_sheet.h"
#include "gamekit/simple_util.h"

namespace HalvoGameCommon::BlockDivision
{

Problem readDivision(const std::string& text)
{
    auto terms = SimpleUtil::splitWithTrim(text, '/');
    if (terms.size() != 2) return {};
    int dividend = std::max(0, SimpleUtil::stoi(terms[0])), divisor = SimpleUtil::stoi(terms[1]);
    return {dividend, divisor, divisor > 0 ? dividend / divisor : 0};
}

std::vector<Problem> drawProblems(int level)
{
    constexpr size_t kDivisionColumn = 2;
    constexpr int kMostBags = 10;
    std::vector<Problem> problems;
    for (const SheetProblem& choices : readProblems(level)) {
        Problem problem = readDivision(engine::pick(choices.rows)[kDivisionColumn]);
        if (problem.quotient <= kMostBags) problems.push_back(problem);
    }
    return problems;
}

} // namespace HalvoGameCommon::BlockDivision
