/*
 * Draws one number for each problem of a level, out of those rows whose text is a plain number
 * with a glyph to trace.
 */
#include "games/measuring/number_tracing/number_problems.h"

#include "gamekit/problems/problem_sheet.h"
#include "gamekit/simple_util.h"
#include "gamekit/tracing/trace_field_depot.h"
#include "gamekit/tracing/trace_model_factory.h"

namespace HalvoGameCommon::Tracing
{

static bool canBeTraced(int number)
{
    constexpr int kMostPucks = 20;
    if (number < 0 || number > kMostPucks) return false;
    // A glyph that fails to load counts as one without strokes: its number is passed over and the
    // game goes on.
    try {
        return !TraceModelFactory::glyphWithKnotFile(TraceFieldDepot::glyphForNumber(number)).strokes().empty();
    } catch (const std::exception&) {
        return false;
    }
}

std::vector<int> drawNumbersToTrace(int level)
{
    std::vector<int> numbers;
    for (const SheetProblem& problem : readProblems(level)) {
        std::vector<int> choices;
        // The text has to survive the way to a number and back: "7" stays, "07" and "7a" are
        // passed over.
        for (const SheetRow& row : problem.rows)
            if (int number = SimpleUtil::stoi(row[2]); row[2] == std::to_string(number) && canBeTraced(number))
                choices.push_back(number);
        // A problem with no choices left is dropped, so the list can come out shorter, or empty.
        if (!choices.empty()) numbers.push_back(pick(choices));
    }
    return numbers;
}

} // namespace HalvoGameCommon::Tracing
