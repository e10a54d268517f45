/*
 * Makes the orders of a level, one from each sheet problem at most. A draw reuses the product of
 * the order before, splits a given product or works out a formula, and notes whether it kept its
 * rule. loadProblems rates the draws and keeps those that the wheels can fill.
 */
#include "games/arithmetic/bakery_math/bakery_problems.h"

#include <set>

#include "engine/engine.h"
#include "gamekit/problems/bounded_draw.h"
#include "gamekit/problems/formula.h"
#include "gamekit/problems/problem_sheet.h"
#include "gamekit/simple_util.h"

namespace HalvoGameCommon::DaduviRiri
{

enum Column { kFormula = 2, kProduct, kOptions };

namespace
{
struct Draw {
    ProblemStruct problem;
    bool followsPrevious = false; // its order is meant to come again
    bool keepsRule = true;
};
} // namespace

std::optional<std::pair<int, int>> ProblemStruct::findFactors() const
{
    // Starts at 1 at least, so nothing is divided by 0. For 12 on full wheels, 1 fails because 12
    // isn't shown, and 2 gives the pair 2 and 6.
    for (int inRow = std::max(1, left.minNumber); answer > 0 && inRow <= left.maxNumber; ++inRow)
        if (answer % inRow == 0 && right.shows(answer / inRow)) return std::pair(inRow, answer / inRow);
    return {};
}

static Wheel readWheel(const SheetOptions& options, const std::string& side)
{
    // A missing option gives the fallback, one without a value gives 1, and a number is held
    // within 0 to 9.
    auto read = [&](const char* end, int otherwise) {
        auto found = options.find(side + end);
        if (found == options.end()) return otherwise;
        return found->second.empty() ? 1 : std::clamp(SimpleUtil::stoi(found->second), 0, kMostOnWheel);
    };
    return {read("_min", 0), read("_max", kMostOnWheel)};
}

static void split(Draw& drawn, int product, int first)
{
    drawn.problem.answer = product;
    drawn.problem.first = first;
    drawn.problem.second = product / first;
    // 14 split by 4 leaves a remainder and breaks the rule; 14 split by 2 gives 7 and keeps it.
    // The first factor must not be 0.
    drawn.keepsRule = product % first == 0 && product / first <= kMostOnWheel;
}

static Draw draw(const SheetRow& row, const ProblemStruct& previous)
{
    SheetOptions options = getOptionMap(row[kOptions], ',');
    bool reverses = options.contains("previous_question_reverse");
    Draw drawn{.problem = {}, .followsPrevious = reverses || options.contains("previous_question_no_reverse")};
    ProblemStruct& problem = drawn.problem;
    problem.left = readWheel(options, "left");
    problem.right = readWheel(options, "right");

    if (drawn.followsPrevious) {
        // After 3 x 4 the reversed order is 4 x 3. With no order before it, the product is 0 and
        // the problem is left out in the end.
        split(drawn, previous.answer,
              reverses ? std::clamp(previous.second, 1, kMostOnWheel) : randomInt(1, kMostOnWheel));
        if (!reverses && problem.first == previous.first) drawn.keepsRule = false;
        // The left wheel is pinned to this one number, whatever the options said.
        problem.left = {problem.first, problem.first};
    } else if (!row[kProduct].empty()) {
        split(drawn, drawNumber(row[kProduct]),
              randomInt(std::max(1, problem.left.minNumber), std::max(1, problem.left.maxNumber)));
    } else {
        Formula formula = parseWholeFormula(row[kFormula]);
        problem.first = formula.left();
        problem.second = formula.right();
        // A formula without a result becomes 0, which findFactors turns down.
        problem.answer = executeFormula(formula).value_or(0);
    }
    return drawn;
}

std::vector<ProblemStruct> loadProblems(int level)
{
    std::vector<ProblemStruct> problems;
    std::set<int> usedAnswers;
    for (const SheetProblem& problem : readProblems(level, 1, EmptyNumber::next)) {
        ProblemStruct previous = problems.empty() ? ProblemStruct() : problems.back();
        Draw drawn = drawBounded(
            "DaduviRiri, level " + std::to_string(level), [&] { return draw(pick(problem.rows), previous); },
            [&](const Draw& d) {
                bool repeats = !d.followsPrevious && usedAnswers.contains(d.problem.answer);
                // The weights rank the faults: a repeated answer costs 1, a broken rule 2, an
                // order that can't be filled 4, more than the other two together.
                return repeats + 2 * !d.keepsRule + 4 * !d.problem.findFactors();
            });
        // Only an order that can't be filled is dropped; a repeat or a broken rule may still get
        // through.
        if (!drawn.problem.findFactors()) continue;
        usedAnswers.insert(drawn.problem.answer);
        problems.push_back(drawn.problem);
    }
    return problems;
}

} // namespace HalvoGameCommon::DaduviRiri
