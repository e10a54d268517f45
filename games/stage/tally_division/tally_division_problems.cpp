#include "games/stage/tally_division/tally_division_problems.h"

#include "gamekit/simple_util.h"
#include "games/stage/common/stage_sheets.h"

namespace HalvoGameCommon::TallyDivision
{

std::optional<Problem> readFormula(const std::string& formula)
{
    constexpr int kMostPlates = 4;
    auto sides = SimpleUtil::splitWithTrim(formula, '=');
    if (sides.size() != 2) return Problem();
    auto terms = SimpleUtil::splitWithTrim(sides[0], '/');
    if (terms.size() != 2) return Problem();

    Problem problem{SimpleUtil::stoi(terms[0]), SimpleUtil::stoi(terms[1]), SimpleUtil::stoi(sides[1])};
    auto within = [](int number, int most) { return number >= 1 && number <= most; };
    if (!within(problem.divisor, kMostPlates) || !within(problem.quotient, kMostTallies) ||
        !within(problem.dividend, kMostPlates * kMostTallies))
        return {};
    return problem;
}

std::vector<Problem> drawProblems(int level)
{
    constexpr size_t kCountColumn = 1, kFormulaColumn = 3;
    std::vector<SheetRow> rows = readLevelRows(level);
    int count = rows.empty() ? 0 : SimpleUtil::stoi(rows[0][kCountColumn]);
    std::vector<Problem> problems;
    for (const SheetRow& row : count > 0 ? StageKit::drawRows(rows, count) : rows)
        if (auto problem = readFormula(row[kFormulaColumn])) problems.push_back(*problem);
    return problems;
}

} // namespace HalvoGameCommon::TallyDivision
