/*
 * Registers the number puzzle and reports on its sheet: which levels it has and what the check of
 * its cells says.
 */
#include "games/patterns/number_puzzle/number_puzzle_info.h"

#include "gamekit/kit_game.h"
#include "gamekit/param_manager.h"

namespace HalvoGameCommon
{

static const KitGame<NumberPuzzleInfo> numberPuzzle("NumberPuzzle");

std::vector<std::string> NumberPuzzleInfo::enumerateLevelIDs() const
{
    std::vector<std::string> ids;
    // The map sorts by number, so level 2 comes before level 10.
    for (const auto& [level, worksheets] : woodenpuzzles::loadPuzzleData(ParamManager::getInstance()->sheetPath))
        ids.push_back(std::to_string(level));
    return ids;
}

std::string NumberPuzzleInfo::checkDataSheet() const
{
    return woodenpuzzles::checkPuzzleData(ParamManager::getInstance()->sheetPath);
}

} // namespace HalvoGameCommon
