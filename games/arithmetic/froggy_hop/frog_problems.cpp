#include "games/arithmetic/froggy_hop/frog_problems.h"

#include <set>

#include "engine/engine.h"
#include "gamekit/problems/bounded_draw.h"
#include "gamekit/problems/formula.h"
#include "gamekit/problems/problem_sheet.h"

namespace HalvoGameCommon::DizaviDez
{

std::string ProblemStruct::getQuestion() const
{
    return std::to_string(firstOperand) + " × " + std::to_string(secondOperand) + " =";
}

std::vector<int> ProblemStruct::drawChoices() const
{
    constexpr size_t kMostWrong = 4;
    std::vector<int> choices = wrongAnswers;
    choices.resize(std::min(choices.size(), kMostWrong));
    choices.push_back(answer);
    shuffle(choices);
    return choices;
}

std::vector<int> getOption(int a, int b)
{
    std::set<int> misses;
    for (int off : {-2, -1, 1, 2}) misses.insert({(a + off) * b, a * (b + off), a * b + off});
    std::erase_if(misses, [&](int miss) { return miss < 1 || miss == a * b; });
    std::vector<int> wrong(misses.begin(), misses.end());
    shuffle(wrong);
    return wrong;
}

static bool isProduct(const Formula& formula)
{
    return formula.sign() == 'x' && executeFormula(formula);
}

std::vector<ProblemStruct> loadProblems(int level)
{
    constexpr size_t kFormula = 2, kRound = 10;
    constexpr int kLastLevelWithRounds = 10;
    std::vector<ProblemStruct> problems;
    std::set<std::string> used;
    for (const SheetProblem& problem : readProblems(level)) {
        if (problems.size() == kRound && level <= kLastLevelWithRounds) used.clear();
        Formula formula = drawBounded(
            "DizaviDez, level " + std::to_string(level), [&] { return parseFormula(pick(problem.rows)[kFormula]); },
            [&](const Formula& drawn) { return used.contains(drawn.text()) + 2 * !isProduct(drawn); });
        if (!isProduct(formula)) continue;
        used.insert(formula.text());
        int a = formula.left(), b = formula.right();
        problems.push_back({a, b, a * b, getOption(a, b)});
    }
    return problems;
}

} // namespace HalvoGameCommon::DizaviDez
