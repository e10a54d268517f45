#include "games/arithmetic/rocket_launch/fuel_orders.h"

#include <algorithm>

#include "engine/services/random.h"
#include "gamekit/problems/bounded_draw.h"
#include "gamekit/problems/problem_sheet.h"
#include "gamekit/simple_util.h"

namespace HalvoGameCommon::VavuveVavere
{

namespace
{

enum Cell { kButtons = 2, kTarget, kDivisor, kStart };

struct Draw {
    ProblemStruct problem;
    int faults = 0;
};

// The start cell holds a difference from the target or, as "fix=10", an amount.
Draw drawProblem(const SheetRow& row, const std::set<int>& used)
{
    int target = std::clamp(drawNumber(row[kTarget]), -1, kFullTank + 1);
    Draw draw{{target, 0}};
    draw.faults += target % std::max(1, SimpleUtil::stoi(row[kDivisor])) != 0;
    draw.faults += isDrawn(row[kTarget]) && used.contains(target);

    const std::string& cell = row[kStart];
    if (cell.empty()) return draw;
    bool isFixed = SimpleUtil::contains(cell, "fix");
    int start = isFixed ? drawNumber(cell.substr(cell.find('=') + 1)) : target + drawNumber(cell);
    if (start < 1 || start > kFullTank)
        ++draw.faults;
    else if (start != target)
        draw.problem.startAmount = start;
    return draw;
}

} // namespace

Level loadLevel(int level)
{
    Level result;
    std::set<int> used;
    for (const SheetProblem& group : readProblems(level)) {
        for (const SheetRow& row : group.rows)
            for (const std::string& value : SimpleUtil::splitWithTrim(row[kButtons], ','))
                result.placeValues.insert(SimpleUtil::stoi(value));
        Draw draw = drawBounded(
            "VavuveVavere, level " + std::to_string(level), [&] { return drawProblem(pick(group.rows), used); },
            [](const Draw& next) { return next.faults; });
        int target = draw.problem.targetAmount;
        used.insert(target);
        if (target >= 0 && target <= kFullTank) result.problems.push_back(draw.problem);
    }
    return result;
}

} // namespace HalvoGameCommon::VavuveVavere
