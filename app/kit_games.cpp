#include "gamekit/halvo_game_info_manager.h"

namespace HalvoGameCommon
{

// The kit games, a line each: add(std::make_unique<FerrisWheelInfo>());
void HalvoGameInfoManager::registerGames() {}

} // namespace HalvoGameCommon
