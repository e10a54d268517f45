/*
 * Turns sheet rows into the problems of one game. drawProblems picks one worksheet of the level at
 * random, reads its rows through readProblem, drops the unplayable ones and deals out fruits and
 * larva types; drawDisorder gives a problem its scrambled start. findBlankError stands apart and
 * checks the raw sheet. The Column values are cell indexes and serve both the reading and the
 * check.
 */
#include "games/stage/hungry_caterpillar/hungry_caterpillar_problems.h"

#include <numeric>
#include <set>

#include "engine/base/log.h"
#include "engine/services/random.h"
#include "gamekit/param_manager.h"
#include "gamekit/simple_util.h"

namespace HalvoGameCommon::HungryCaterpillar
{

enum Column { kWorksheet = 1, kDirection = 3, kBodyCount, kSizeDiff, kShowNumber, kNumberOrder, kGuideHand, kHeadFix };

std::string Problem::getNumber(int part) const
{
    // The list starts at the tail: with 4 parts, the head (part 0) reads entry 3 and the tail
    // entry 0. A list that is too short gives "0".
    size_t entry = size_t(bodyCount - 1 - part);
    return entry < numberOrder.size() ? numberOrder[entry] : "0";
}

bool Problem::isPlayable() const
{
    // A fixed head needs two more parts, or there would be nothing to swap.
    return bodyCount >= (headFix ? 3 : 2) && bodyCount <= 5;
}

Problem readProblem(const SheetRow& row)
{
    auto isTrue = [&](Column column) { return SimpleUtil::iCompare(row[column], "true"); };
    return {SimpleUtil::iCompare(row[kDirection], "left"),
            SimpleUtil::stoi(row[kBodyCount]),
            isTrue(kSizeDiff),
            isTrue(kShowNumber),
            SimpleUtil::splitWithTrim(row[kNumberOrder], ','),
            isTrue(kGuideHand),
            isTrue(kHeadFix)};
}

std::vector<Problem> drawProblems(int level)
{
    std::vector<SheetRow> rows = readLevelRows(level);
    if (rows.empty()) return {};
    std::set<int> worksheets;
    for (const SheetRow& row : rows) worksheets.insert(SimpleUtil::stoi(row[kWorksheet]));
    int worksheet = engine::pick(std::vector(worksheets.begin(), worksheets.end()));

    std::vector fruits{1, 2, 3, 4}, types{1, 2, 3};
    engine::shuffle(fruits);
    engine::shuffle(types);
    size_t nextType = 0;
    std::vector<Problem> problems;
    for (const SheetRow& row : rows) {
        bool isPlayed =
            SimpleUtil::stoi(row[kWorksheet]) == worksheet || ParamManager::getInstance()->isTestingWorksheets();
        Problem problem = readProblem(row);
        // Comes before the worksheet test, so unplayable rows of the level's other worksheets are
        // reported too.
        if (!problem.isPlayable()) reportMissing("problem", "HungryCaterpillar: " + row[kNumberOrder]);
        if (!isPlayed || !problem.isPlayable()) continue;
        problem.fruit = fruits[problems.size() % fruits.size()];
        // Type 1 goes only to problems with numbers. With types 2, 1, 3 and no numbers the draw
        // runs 2, 3, 2, 3.
        do problem.larvaType = types[nextType++ % types.size()];
        while (problem.larvaType == 1 && !problem.showNumber);
        problems.push_back(problem);
    }
    return problems;
}

std::vector<int> drawDisorder(const Problem& problem)
{
    constexpr int kMostShuffles = 100;
    int fixed = problem.headFix;
    std::vector<int> order(size_t(problem.bodyCount));
    std::iota(order.begin(), order.end(), 0);
    for (int shuffles = 0; shuffles < kMostShuffles; ++shuffles) {
        std::shuffle(order.begin() + fixed, order.end(), engine::randomEngine());
        int inPlace = 0;
        for (int slot = fixed; slot < problem.bodyCount; ++slot) inPlace += order[size_t(slot)] == slot;
        // Two movable parts must therefore be swapped, and three may take any order but the sorted
        // one. After 100 shuffles the last order stands, whatever it is.
        if (inPlace <= 1) break;
    }
    return order;
}

std::string findBlankError(const std::vector<SheetRow>& sheet)
{
    // Must keep the order of the sheet's columns, as one index serves both.
    const std::string names[] = {"Stage",          "Worksheet",   "Problem",      "Direction",  "Body Count",
                                 "Body Size Diff", "Show Number", "Number Order", "Guide Hand", "Head Fix"};
    for (size_t i = 0; i < sheet.size(); ++i) {
        const SheetRow& row = sheet[i];
        if (row.empty() || SimpleUtil::trim(row[0]).empty()) continue;
        for (size_t column = 0; column < std::min(row.size(), std::size(names)); ++column)
            if (column != kNumberOrder && SimpleUtil::isBlank(row[column]))
                return "#" + names[column] + " row:" + std::to_string(i + 1) + ", " + row[column] + "\nBlank error";
    }
    return "";
}

} // namespace HalvoGameCommon::HungryCaterpillar
