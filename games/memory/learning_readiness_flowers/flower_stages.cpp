/*
 * Builds the flower problems of a level from the stage sheet. For each stage one of its
 * alternative rows is drawn and its layout number rolled; the flowers of that layout are then
 * shuffled and cut to length, which gives the sequence to tap. One problem object is filled again
 * for each stage and copied into the result.
 */
#include "games/memory/learning_readiness_flowers/flower_stages.h"

#include <set>

#include "gamekit/problems/bounded_draw.h"
#include "gamekit/problems/problem_sheet.h"
#include "games/memory/common/cells.h"

namespace LearningReadinessFlowers
{

using namespace HalvoGameCommon;

static std::vector<int> drawSequence(const Flowers::Layout& flowers, int length)
{
    std::vector<int> ids;
    for (const auto& [id, position] : flowers) ids.push_back(id);
    shuffle(ids);
    // Never asks for more flowers than there are: a length of 7 with 5 flowers gives 5, a negative
    // one gives 0.
    ids.resize(size_t(std::clamp(length, 0, int(ids.size()))));
    return ids;
}

std::vector<sFlowersProblem> generateProblem(int level)
{
    enum Column { block = 2, attempts, length, layout };
    auto layouts = Flowers::readLayouts(kLayoutSheet);
    std::set<std::string> used;
    std::vector<sFlowersProblem> problems;
    sFlowersProblem problem;
    for (const SheetProblem& stage : readProblems(kStagesSheet, level)) {
        auto drawRow = [&] {
            SheetRow row = pick(stage.rows);
            // Rolled inside the draw, so that the check for used layouts compares the final number
            // and not the cell's text.
            row[layout] = generateNumber(row[layout]);
            return row;
        };
        // A draw counts 1 if its layout was already used in this level, else 0.
        SheetRow row = drawBounded("LearningReadinessFlowers, level " + std::to_string(level), drawRow,
                                   [&](const SheetRow& drawn) { return int(used.contains(drawn[layout])); });
        if (!row[layout].empty()) used.insert(row[layout]);
        Memory::readCell(row[block], problem.block);
        Memory::readCell(row[attempts], problem.attempts);
        Memory::readCell(row[length], problem.length);
        Memory::readCell(row[layout], problem.layoutNumber);
        problem.flowers = layouts[problem.layoutNumber];
        problem.sequence = drawSequence(problem.flowers, problem.length);
        // A layout without flowers or a length of 0 leaves nothing to tap, so the stage is
        // dropped.
        if (!problem.sequence.empty()) problems.push_back(problem);
    }
    return problems;
}

} // namespace LearningReadinessFlowers
