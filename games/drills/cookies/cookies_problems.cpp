/*
 * Draws at most one showable sum or difference for each problem of the level's sheet, then turns a
 * chosen problem into biscuit positions. A draw carries the parsed formula, its computed answer
 * and whether the row's condition holds. loadProblems() grades such draws by these, while
 * placeBiscuits() relies on the numbers it is given and checks nothing.
 */
#include "games/drills/cookies/cookies_problems.h"

#include <set>

#include "engine/engine.h"
#include "gamekit/figures/places.h"
#include "gamekit/problems/bounded_draw.h"
#include "gamekit/problems/formula.h"
#include "gamekit/problems/problem_sheet.h"

namespace HalvoGameCommon::Cookies
{

enum Column { kFormula = 2, kCondition };

namespace
{
struct Draw {
    Formula formula;
    int answer = -1;
    bool meetsCondition = false;

    bool canBeShown() const
    {
        // The larger of left and answer is the most biscuits on the tray at once: 60 + 45 would
        // need 105 and is refused.
        constexpr int kMostBiscuits = 99;
        return (formula.sign() == '+' || formula.sign() == '-') && answer >= 0 &&
               std::max(formula.left(), answer) <= kMostBiscuits;
    }
};
} // namespace

static Draw draw(const SheetRow& row)
{
    Formula formula = parseFormula(row[kFormula]);
    // A formula that can't be computed gets -1, which canBeShown() refuses.
    int answer = executeFormula(formula).value_or(-1);
    return {formula, answer, validateAnswer(answer, row[kCondition])};
}

std::vector<Problem> loadProblems(int level)
{
    std::vector<Problem> problems;
    std::set<std::string> used;
    for (const SheetProblem& problem : readProblems(level)) {
        Draw drawn = drawBounded(
            "Cookies, level " + std::to_string(level), [&] { return draw(pick(problem.rows)); },
            [&](const Draw& d) {
                // Zero means nothing is wrong. An unshowable draw costs 4, more than a repeat and
                // a missed condition together (1 + 2).
                return used.contains(d.formula.text()) + 2 * !d.meetsCondition + 4 * !d.canBeShown();
            });
        if (!drawn.canBeShown()) continue;
        used.insert(drawn.formula.text());
        problems.push_back({drawn.formula.left(), drawn.formula.right(), drawn.answer, drawn.formula.sign() == '+'});
    }
    return problems;
}

Places placeBiscuits(const Problem& problem)
{
    constexpr int kInRow = 5;
    constexpr float kCell = 200, kMiddleY = 120;
    // 3 + 4 lays seven biscuits, five in one row and two in the next: 0 to 2 go to first, 3 to 6
    // to second.
    int count = problem.adds ? problem.answer : problem.first;
    int columns = std::min(count, kInRow), rows = (count + kInRow - 1) / kInRow;
    Places places;
    for (int i = 0; i < count; ++i)
        (i < problem.first ? places.first : places.second)
            .emplace_back(spread(i % kInRow, columns, kCell), kMiddleY - spread(i / kInRow, rows, kCell));
    // For 7 − 3 this copies the places 6, 5 and 4, and first keeps all seven. It needs second <=
    // first, or the iterator runs past the end.
    if (!problem.adds) places.second.assign(places.first.rbegin(), places.first.rbegin() + problem.second);
    return places;
}

} // namespace HalvoGameCommon::Cookies
