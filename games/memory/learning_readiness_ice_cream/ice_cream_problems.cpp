/*
 * Builds the ice cream problems of a level, drawing one alternative row for each stage and then
 * the flavours for its puzzle. The same problem object is filled again for each stage and copied
 * into the result.
 */
#include "games/memory/learning_readiness_ice_cream/ice_cream_problems.h"

#include "gamekit/problems/problem_sheet.h"
#include "games/memory/common/cells.h"

namespace LearningReadinessIceCream
{

std::vector<sIceCreamProblem> generateProblem(int level)
{
    enum Column { block = 2, attempts, seq, moveLimit, target, start };
    constexpr int kFlavours = 5;
    std::vector<sIceCreamProblem> problems;
    sIceCreamProblem problem;
    for (const auto& alternatives : HalvoGameCommon::readProblems(kStagesSheet, level)) {
        const auto& row = pick(alternatives.rows);
        Memory::readCell(row[block], problem.block);
        Memory::readCell(row[attempts], problem.attempts);
        Memory::readCell(row[seq], problem.seq);
        Memory::readCell(row[moveLimit], problem.puzzle.heartCount);
        problem.puzzle.readStacks(row[target], row[start]);
        problem.puzzle.drawFlavours(kFlavours);
        if (level == 1) problem.block = 0; // the first level is always played to its end
        // Rows that give no playable puzzle are left out, so the result can be shorter than the
        // sheet or empty.
        if (problem.puzzle.isPlayable()) problems.push_back(problem);
    }
    return problems;
}

} // namespace LearningReadinessIceCream
