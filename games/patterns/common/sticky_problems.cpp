#include "games/patterns/common/sticky_problems.h"

#include <algorithm>

#include "gamekit/problems/bounded_draw.h"
#include "gamekit/problems/problem_sheet.h"
#include "gamekit/simple_util.h"

namespace HalvoGameCommon::Sticky
{

// The cells of both sheets, of the game's and of the lab's
enum Cell { shuffleCell = 2 };
enum TalliesCell { totalCell = 3, preGroupsCell, initialCell, changeCell, targetCell, lowestCell, highestCell };
enum LabCell { startCell = 3, labTargetCell, racksCell };

static constexpr int kMostCreatures = 99;

static int readNumber(const std::string& cell, int otherwise)
{
    return cell.empty() ? otherwise : std::min(drawNumber(cell), kMostCreatures);
}

static std::vector<int> readSizes(const std::string& cell)
{
    std::vector<int> sizes;
    for (const std::string& size : SimpleUtil::split(SimpleUtil::removeSpaces(cell), ','))
        if (int number = readNumber(size, 0); number > 0) sizes.push_back(number);
    return sizes;
}

// Where the sheet asks for it, and so that no target follows itself.
template <class Problem, class GetTarget>
static void shuffleProblems(std::vector<Problem>& problems, int level, GetTarget getTarget)
{
    bool shuffles = false;
    for (const SheetRow& row : readLevelRows(level))
        if (!row[shuffleCell].empty()) shuffles = SimpleUtil::iCompare(row[shuffleCell], "TRUE");
    if (!shuffles) return;
    auto draw = [&] {
        shuffle(problems);
        return problems;
    };
    auto countRepeats = [&](const std::vector<Problem>& order) {
        int repeats = 0, before = 0;
        for (const Problem& problem : order) repeats += getTarget(problem) == std::exchange(before, getTarget(problem));
        return repeats;
    };
    problems = drawBounded("Tallies, the order of level " + std::to_string(level), draw, countRepeats);
}

static int drawTarget(const std::vector<SheetRow>& rows, int previous, int creatures)
{
    struct Draw {
        int target;
        bool isAllowed;
    };
    auto draw = [&] {
        const SheetRow& row = pick(rows);
        int target = row[changeCell].empty() ? readNumber(row[targetCell], -1) : previous + drawNumber(row[changeCell]);
        return Draw{target, target >= readNumber(row[lowestCell], 0) &&
                                target <= std::min(creatures, readNumber(row[highestCell], creatures))};
    };
    auto countFaults = [&](Draw drawn) { return drawn.isAllowed ? int(drawn.target == previous) : 2; };
    return std::clamp(drawBounded("Tallies, level " + rows[0][0], draw, countFaults).target, 0, creatures);
}

TalliesLevel drawTalliesLevel(int number)
{
    TalliesLevel level;
    for (const SheetRow& row : readLevelRows(number)) {
        level.totalCreatures = std::max(0, readNumber(row[totalCell], level.totalCreatures));
        level.initialCount = readNumber(row[initialCell], level.initialCount);
        for (int size : readSizes(row[preGroupsCell])) level.preGroups.push_back(std::min(size, 3));
    }
    level.initialCount = std::clamp(level.initialCount, 0, level.totalCreatures);
    int previous = level.initialCount;
    for (const SheetProblem& problem : readProblems(number))
        level.targets.push_back(previous = drawTarget(problem.rows, previous, level.totalCreatures));
    shuffleProblems(level.targets, number, std::identity());
    return level;
}

// By one group, or by two where the jar is empty
static bool canBeFilled(const LabProblem& problem)
{
    const std::vector<int>& racks = problem.rackSizes;
    for (auto rack = racks.begin(); rack != racks.end(); ++rack) {
        int missing = problem.target - problem.startCount - *rack;
        if (missing == 0 || (problem.startCount == 0 && std::count(racks.begin(), rack, missing) > 0)) return true;
    }
    return false;
}

std::vector<LabProblem> drawLabProblems(int level)
{
    constexpr size_t kRacks = 4;
    std::vector<LabProblem> problems;
    LabProblem problem;
    for (const SheetProblem& alternatives : readProblems(level)) {
        const SheetRow& row = pick(alternatives.rows);
        problem.startCount = readNumber(row[startCell], problem.startCount);
        problem.target = readNumber(row[labTargetCell], problem.target);
        problem.rackSizes = readSizes(row[racksCell]);
        if (problem.rackSizes.size() > kRacks) problem.rackSizes.resize(kRacks);
        if (canBeFilled(problem))
            problems.push_back(problem);
        else
            reportMissing("problem", "Tally Lab: no group makes " + std::to_string(problem.target));
    }
    shuffleProblems(problems, level, [](const LabProblem& one) { return one.target; });
    return problems;
}

} // namespace HalvoGameCommon::Sticky
