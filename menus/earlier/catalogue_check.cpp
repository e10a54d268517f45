#include "menus/earlier/catalogue_check.h"

#include <map>

#include "app/game_manager_cc.h"
#include "app/vesk_game_info_cc.h"
#include "foundation/localization_manager.h"
#include "foundation/native_alert.h"
#include "foundation/vesk_util.h"

std::vector<std::string> findMissingLevels(const std::string& gameInfo, const std::string& daily,
                                           const std::string& missions)
{
    std::map<std::string, int> capacities;
    for (const auto& row : VeskUtil::readTSV(gameInfo)) {
        if (row.empty()) continue;
        if (row[0].empty()) return {};
        int& capacity = capacities[row[0]] = 0;
        if (row.size() < 2) continue;
        for (const std::string& count : VeskUtil::splitWithTrim(row[1], ','))
            capacity += std::max(0, VeskUtil::stoi(count));
    }

    std::vector<std::string> missing;
    auto check = [&](const std::string& table, const char* heading, size_t gameColumn, bool hasRowsWithoutGame) {
        for (const auto& row : VeskUtil::readCSV(table)) {
            if (row.size() <= gameColumn + 1 || row[0] == heading) continue;
            int level = VeskUtil::stoi(row[gameColumn + 1]);
            if (hasRowsWithoutGame && level < 0) continue;
            const VeskGameInfoCC* game = GameManagerCC::shared()->getGameInfo(row[gameColumn]);
            const std::string& name = game ? game->gameName : row[gameColumn];
            if (!game || !capacities.contains(name) || capacities[name] < level)
                missing.push_back(name + "_" + std::to_string(level));
        }
    };
    check(daily, "courseNo", 5, false);
    check(missions, "id", 6, true);
    return missing;
}

void checkGame()
{
    const auto* files = Files::getInstance();
    auto missing = findMissingLevels(files->getString("data/game_info.tsv"), files->getString("data/_daily.csv"),
                                     files->getString("data/_mission.csv"));
    if (!missing.empty())
        NativeAlert::show("Game Not Found!", VeskUtil::getJoinString(missing, "\n"), getAppText("OK"));
}
