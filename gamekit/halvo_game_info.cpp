#include "gamekit/halvo_game_info.h"

#include "gamekit/halvo_game_scene.h"
#include "gamekit/param_manager.h"
#include "gamekit/simple_util.h"

namespace HalvoGameCommon
{

std::vector<std::string> HalvoGameInfo::enumerateLevelIDs() const
{
    std::vector<std::string> levels;
    for (auto& row : SimpleUtil::readTSV(Files::getInstance()->getString(ParamManager::getInstance()->sheetPath)))
        if (!SimpleUtil::trim(row[0]).empty() && !SimpleUtil::vectorIn(levels, row[0])) levels.push_back(row[0]);
    return levels;
}

Scene* HalvoGameInfo::createScene(const std::string& levelID, HalvoGameScene* game)
{
    Scene* scene = Scene::create();
    if (!game) game = createHalvoGame(levelID);
    if (game) scene->addChild(game);
    return scene;
}

} // namespace HalvoGameCommon
