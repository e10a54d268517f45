/*
 * Collects the makers of kit games in a local static, which exists before its first use even
 * during static initialization.
 */
#include "gamekit/halvo_game_info_manager.h"
#include "gamekit/kit_game.h"

namespace HalvoGameCommon
{

std::vector<KitGameMaker>& getKitGameMakers()
{
    static std::vector<KitGameMaker> makers;
    return makers;
}

void HalvoGameInfoManager::registerGames()
{
    for (auto& makeInfo : getKitGameMakers()) add(makeInfo());
}

} // namespace HalvoGameCommon
