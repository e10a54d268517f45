/*
 * Turns the sheet rows of a level into egg orders and drops those whose count makes no rectangle
 * on their tray. A random few are kept for a game, and customers are dealt out to them.
 */
#include "games/arithmetic/eggs_for_sale/egg_problems.h"

#include "engine/engine.h"
#include "gamekit/param_manager.h"
#include "gamekit/problems/formula.h"
#include "gamekit/problems/problem_sheet.h"
#include "gamekit/simple_util.h"

namespace HalvoGameCommon::RedoRozOred
{

enum Column { kTrayKind = 1, kEggs = 3, kFirstText, kLastText = 6 };

std::optional<Block> StageInfo::findBlock() const
{
    for (int rows = 1; eggCount > 0 && rows <= tray.rows; ++rows)
        if (eggCount % rows == 0 && eggCount / rows <= tray.columns) return Block{eggCount / rows, rows};
    return {};
}

static std::optional<Block> readGuide(const SheetRow& row, Block tray)
{
    std::string text;
    for (size_t cell = kFirstText; cell <= kLastText; ++cell)
        if (!row[cell].empty()) text = row[cell];
    Formula product = splitFormula(text);
    Block block{product.right(), product.left()};
    // The guide's numbers serve as the row and column, counted from zero, of the last egg shown.
    // On a tray of 5 rows that index may be 4 at most, hence the strict comparison.
    bool fits = block.columns > 0 && block.columns < tray.columns && block.rows > 0 && block.rows < tray.rows;
    return product.sign() == 'x' && fits ? std::optional(block) : std::nullopt;
}

std::vector<StageInfo> loadProblems(int level)
{
    constexpr size_t kInAGame = 4;
    constexpr int kCustomers[] = {1, 2, 4, 5};
    std::vector<StageInfo> problems;
    for (const SheetRow& row : readLevelRows(level)) {
        Block tray = SimpleUtil::stoi(row[kTrayKind]) == 1 ? kSmallTray : kBigTray;
        StageInfo problem{.tray = tray, .eggCount = SimpleUtil::stoi(row[kEggs]), .guide = readGuide(row, tray)};
        if (problem.findBlock())
            problems.push_back(problem);
        else
            reportMissing("problem", "RedoRozOred: " + row[kEggs] + " eggs");
    }
    shuffle(problems);
    if (!ParamManager::getInstance()->isTestingWorksheets()) problems.resize(std::min(problems.size(), kInAGame));
    for (size_t i = 0; i < problems.size(); ++i) problems[i].monsterNumber = kCustomers[i % std::size(kCustomers)];
    // The customers were dealt in a fixed order, so without this second shuffle customer 1 would
    // come first in each game.
    shuffle(problems);
    return problems;
}

} // namespace HalvoGameCommon::RedoRozOred
