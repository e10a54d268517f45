/*
 * Turns each problem of a level's sheet into one solid, by picking one of its rows and reading the
 * model file named there.
 */
#include "games/measuring/cube_count/cube_count_problems.h"

#include "gamekit/problems/problem_sheet.h"
#include "gamekit/simple_util.h"

namespace HalvoGameCommon::CubeCount
{

std::vector<Solid> loadProblems(int level, const std::string& folder)
{
    constexpr size_t kModelCell = 3; // the count before it is for those who read the sheet
    std::vector<Solid> solids;
    for (const SheetProblem& problem : readProblems(level)) {
        std::string file = folder + SimpleUtil::trim(pick(problem.rows)[kModelCell]) + ".c3t";
        // A file that yields no cubes drops its problem, so the list can be shorter than the
        // sheet, or empty.
        if (Solid solid = Solid::read(Files::getInstance()->getString(file)); !solid.cubes.empty())
            solids.push_back(std::move(solid));
    }
    return solids;
}

} // namespace HalvoGameCommon::CubeCount
