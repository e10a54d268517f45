/*
 * Draws column additions and subtractions from a level's problem sheet, and splits numbers into
 * digits and column sums. Both loaders go through load(), giving it the sign, the column limit and
 * their own regrouping rule. Unplayable draws and repeated pairs are dropped, so the list can be
 * shorter than the sheet, or empty.
 */
#include "games/columns/common/column_problems.h"

#include <set>

#include "engine/engine.h"
#include "gamekit/problems/bounded_draw.h"
#include "gamekit/problems/formula.h"
#include "gamekit/problems/problem_sheet.h"
#include "gamekit/simple_util.h"

namespace HalvoGameCommon::StackedOperation
{

enum Column { kFirst = 2, kSecond, kCondition, kOnesCarry, kTensCarry };
static constexpr int kUnplayable = 10; // weighs more than all other faults together

int ColumnProblem::countColumns() const
{
    // The result doesn't count: 95 + 17 = 112 has two columns.
    return int(getDigits(std::max(first, second)).size());
}

std::vector<int> getDigits(int number)
{
    std::vector<int> digits;
    // The body runs before the test, so 0 gives one digit. 305 gives 5, 0, 3.
    do digits.push_back(number % 10);
    while (number /= 10);
    return digits;
}

std::vector<int> getColumnSums(const ColumnProblem& problem, Carries carries)
{
    std::vector<int> sums;
    int a = problem.first, b = problem.second, carry = 0;
    // For 58 and 67 the sums are 15 and 11 with carries left out, 15 and 12 with them added. A
    // shorter number supplies zeros once it has run out.
    for (int column = 0; column < problem.countColumns(); ++column, a /= 10, b /= 10) {
        sums.push_back(a % 10 + b % 10 + carry);
        if (carries == Carries::added) carry = sums.back() / 10;
    }
    return sums;
}

// --- Drawing

static Formula makeFormula(const ColumnProblem& problem, const std::string& sign)
{
    return {{std::to_string(problem.first), sign, std::to_string(problem.second)}};
}

template <class CountOwnFaults>
static std::vector<ColumnProblem> load(int level, const std::string& sign, int mostColumns, CountOwnFaults countOwn)
{
    std::vector<ColumnProblem> problems;
    std::set<std::pair<int, int>> used;
    for (const SheetProblem& variants : readProblems(level)) {
        const SheetRow& row = pick(variants.rows);
        auto draw = [&] {
            ColumnProblem drawn{drawNumber(row[kFirst]), drawNumber(row[kSecond])};
            // A formula without a value becomes -1, which countFaults() rejects as negative.
            drawn.result = executeFormula(makeFormula(drawn, sign)).value_or(-1);
            return drawn;
        };
        auto countFaults = [&](const ColumnProblem& p) {
            if (std::min({p.first, p.second, p.result}) < 0 || p.countColumns() > mostColumns) return kUnplayable;
            // An addition can gather 1 + 3 = 4 faults at most, which stays below kUnplayable, so a
            // near miss is still accepted.
            return !validateAnswer(p.result, row[kCondition]) + countOwn(makeFormula(p, sign), row);
        };
        ColumnProblem problem = drawBounded("Columns, level " + std::to_string(level), draw, countFaults);
        // The pair is stored smaller number first, so 12 + 34 and 34 + 12 count as the same
        // problem.
        if (countFaults(problem) < kUnplayable && used.insert(std::minmax(problem.first, problem.second)).second)
            problems.push_back(problem);
    }
    return problems;
}

std::vector<ColumnProblem> loadAdditions(int level)
{
    return load(level, "+", 3, [](const Formula& sum, const SheetRow& row) {
        return (sum.left() % 10 == 0 && sum.right() % 10 == 0) +
               (regroups(sum, kOnes) != SimpleUtil::iCompare(row[kOnesCarry], "true")) +
               (regroups(sum, kTens) != SimpleUtil::iCompare(row[kTensCarry], "true"));
    });
}

std::vector<ColumnProblem> loadSubtractions(int level, int mostColumns)
{
    return load(level, "-", mostColumns, [](const Formula& difference, const SheetRow&) {
        // Here a wrong borrow isn't a near miss: 52 - 17 passes, while 502 - 17 borrows twice and
        // is dropped.
        return regroups(difference, kOnes) && countRegroupings(difference) == 1 ? 0 : kUnplayable;
    });
}

} // namespace HalvoGameCommon::StackedOperation
