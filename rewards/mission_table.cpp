#include "rewards/mission_table.h"

#include <algorithm>

#include "app/game_manager_cc.h"
#include "daily/daily_collection.h"
#include "foundation/vesk_util.h"
#include "tables/monster_collection_cc.h"

static VeskGameLevelInfoCC readStage(std::string game, int level)
{
    const auto* games = GameManagerCC::shared();
    if (level < 0) {
        const auto* monster = MonsterCollectionCC::sharedCollection()->getFirstMonsterInformationCC(game);
        if (!monster) return {games->getGameInfo("Counting"), 1, game};
        return {games->getGameInfo(monster->gameKey), monster->gameLevel, game};
    }
    DailyCollection::substitute(game, level);
    return {games->getGameInfo(game), level, ""};
}

std::vector<MissionRow> readMissionTable(const std::string& file)
{
    std::vector<MissionRow> rows;
    for (auto& cells : VeskUtil::readCSV(Files::getInstance()->getString(file))) {
        constexpr size_t kCells = 8;
        cells.resize(std::max(cells.size(), kCells));
        if (cells[0].empty() || cells[0] == "id" || cells[0][0] == '#' || cells[6].empty()) continue;
        rows.push_back({cells[0], cells[5], VeskUtil::stoi(cells[2]), readStage(cells[6], VeskUtil::stoi(cells[7]))});
    }
    return rows;
}
