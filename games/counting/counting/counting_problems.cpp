#include "games/counting/counting/counting_problems.h"

#include <algorithm>
#include <set>

#include "gamekit/problems/bounded_draw.h"
#include "gamekit/problems/problem_sheet.h"
#include "gamekit/simple_util.h"

namespace HalvoGameCommon::Counting
{

// The sheet's cells
enum Cell { levelCell, inFramesCell, arrangementCell, problemCell, countCell, divisorCell, groupSizeCell };

static void readArrangement(const SheetRow& row, Arrangement& arrangement, bool& inFrames)
{
    static const std::map<std::string, Arrangement> arrangements = {{"center", Arrangement::center},
                                                                    {"top_left", Arrangement::topLeft},
                                                                    {"top_center", Arrangement::topCenter},
                                                                    {"middle_left", Arrangement::middleLeft}};
    if (!row[inFramesCell].empty()) inFrames = SimpleUtil::iCompare(SimpleUtil::trim(row[inFramesCell]), "true");
    if (auto found = arrangements.find(row[arrangementCell]); found != arrangements.end()) arrangement = found->second;
}

static bool isMultiple(int count, const std::string& divisor)
{
    int number = SimpleUtil::stoi(divisor);
    return divisor.empty() || (number == 0 ? count == 0 : count % number == 0);
}

static int getGroupSize(const SheetRow& row)
{
    return row[groupSizeCell].empty() ? 1 : SimpleUtil::stoi(row[groupSizeCell]);
}

static bool canBeAsked(const SheetRow& row)
{
    constexpr int kPackSizes[] = {1, 2, 3, 5, 10, 100}; // those that there are pictures of and places for
    if (std::ranges::count(kPackSizes, getGroupSize(row))) return !row[countCell].empty();
    reportMissing("problem", "Counting, level " + row[levelCell] + ": packs of " + row[groupSizeCell]);
    return false;
}

// Numbers that are drawn don't come twice; what the sheet demands may.
static Problem drawProblem(const std::vector<SheetRow>& rows, std::set<int>& used)
{
    constexpr int kMostThings = 999;
    struct Draw {
        const SheetRow* row;
        int count;
    };
    auto draw = [&] {
        const SheetRow& row = pick(rows);
        return Draw{&row, std::min(drawNumber(row[countCell]), kMostThings)};
    };
    auto countFaults = [&](const Draw& drawn) {
        constexpr int kGrave = 10;
        const SheetRow& row = *drawn.row;
        bool isAgain = isDrawn(row[countCell]) && used.contains(drawn.count);
        return isMultiple(drawn.count, row[divisorCell]) ? int(isAgain) : kGrave;
    };
    auto [row, count] = drawBounded("Counting, level " + rows[0][levelCell], draw, countFaults);
    used.insert(count);
    return {.count = count, .groupSize = getGroupSize(*row)};
}

Level drawLevel(int number)
{
    Level level;
    bool inFrames = false;
    std::set<int> used;
    for (auto& [problem, rows] : readProblems(number, problemCell)) {
        for (const SheetRow& row : rows) readArrangement(row, level.arrangement, inFrames);
        std::erase_if(rows, [](const SheetRow& row) { return !canBeAsked(row); });
        if (!rows.empty()) level.problems.push_back(drawProblem(rows, used));
    }
    if (inFrames) {
        level.arrangement = Arrangement::inFrames;
        for (Problem& problem : level.problems) problem.groupSize = 1;
    }
    return level;
}

} // namespace HalvoGameCommon::Counting
