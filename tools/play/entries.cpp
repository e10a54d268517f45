#include "tools/play/entries.h"

#include <numeric>

#include "app/direct_start.h"
#include "app/game_manager_cc.h"
#include "app/game_table.h"
#include "engine/services/files.h"
#include "foundation/vesk_util.h"

static std::vector<std::function<std::vector<GameEntry>()>>& getGameLists()
{
    static std::vector<std::function<std::vector<GameEntry>()>> lists;
    return lists;
}

static std::vector<SceneEntry>& getScenes()
{
    static std::vector<SceneEntry> scenes;
    return scenes;
}

MoreGames::MoreGames(std::function<std::vector<GameEntry>()> list)
{
    getGameLists().push_back(std::move(list));
}

MoreScenes::MoreScenes(const std::vector<SceneEntry>& scenes)
{
    getScenes().insert(getScenes().end(), scenes.begin(), scenes.end());
}

// Those with a level 0, which shows how
static std::set<std::string> readTutorials()
{
    std::set<std::string> games;
    for (const auto& row : VeskUtil::readTSV(engine::Files::getInstance()->getString("data/game_info.tsv")))
        if (row.size() > 2 && row[2].starts_with("(0)")) games.insert(row[0]);
    return games;
}

static std::vector<GameEntry> getCatalogue()
{
    std::vector<GameEntry> games;
    std::set<std::string> tutorials = readTutorials();
    auto addAll = [&](const auto& groups) {
        for (const auto& group : groups)
            for (const GameRow& row : group.games) {
                std::string name = row.gameName;
                const VeskGameInfoCC* info = GameManagerCC::shared()->getGameInfo(name);
                if (!info->canPlay()) continue;
                int first = tutorials.contains(name) ? 0 : 1;
                std::vector<int> levels(size_t(info->totalLevels + 1 - first));
                std::iota(levels.begin(), levels.end(), first);
                games.push_back({name, levels, [name](int level) { DirectStart::start(name, level); }});
            }
    };
    addAll(getChoiceGames());
    addAll(getThinkingGames());
    return games;
}

std::vector<GameEntry> getGameEntries()
{
    std::map<std::string, GameEntry> byName;
    for (const GameEntry& game : getCatalogue()) byName[game.name] = game;
    for (const auto& list : getGameLists())
        for (const GameEntry& game : list()) byName[game.name] = game;
    std::vector<GameEntry> games;
    for (const auto& [name, game] : byName) games.push_back(game);
    return games;
}

std::vector<SceneEntry> getSceneEntries()
{
    std::vector<SceneEntry> scenes = getScenes();
    std::sort(scenes.begin(), scenes.end(), [](const auto& a, const auto& b) { return a.name < b.name; });
    return scenes;
}
