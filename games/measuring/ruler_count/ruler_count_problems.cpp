/*
 * Turns the rows of a level's sheet into problems, picking one row at random from each group of
 * alternatives. A unit without name, sentence or positive count is dropped, and a problem without
 * units too.
 */
#include "games/measuring/ruler_count/ruler_count_problems.h"

#include "gamekit/problems/problem_sheet.h"
#include "gamekit/simple_util.h"

namespace HalvoGameCommon::RulerCount
{

enum Column : size_t { kOrientation = 2, kTarget, kUnits, kQuestion = 8, kSentences, kAfterMeasuring = 11 };

std::vector<ProblemStruct> drawProblems(int level)
{
    bool horizontal = false;
    // One orientation holds for the whole level; the last row that names one decides.
    for (const SheetRow& row : readLevelRows(level))
        if (!row[kOrientation].empty()) horizontal = row[kOrientation] == "horizontal";

    std::vector<ProblemStruct> problems;
    for (const SheetProblem& alternatives : readProblems(level)) {
        const SheetRow& row = pick(alternatives.rows);
        ProblemStruct problem{
            horizontal, row[kTarget], row[kQuestion], {}, SimpleUtil::iCompare(row[kAfterMeasuring], "TRUE")};
        // The second unit has its name in column 6, its count in 7 and its sentence in 10.
        for (size_t i : {0u, 1u}) {
            Unit unit{row[kUnits + 2 * i], SimpleUtil::stoi(row[kUnits + 2 * i + 1]), row[kSentences + i]};
            if (!unit.name.empty() && unit.count > 0 && !unit.sentence.empty()) problem.units.push_back(unit);
        }
        if (!problem.units.empty()) problems.push_back(problem);
    }
    return problems;
}

} // namespace HalvoGameCommon::RulerCount
