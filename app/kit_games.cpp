#include "gamekit/halvo_game_info_manager.h"

namespace HalvoGameCommon
{

// The kit games, a line each.
void HalvoGameInfoManager::registerGames()
{
    // add<Cookies::CookiesScene>("Cookies");
}

} // namespace HalvoGameCommon
