#include "gamekit/halvo_game_info_manager.h"

namespace HalvoGameCommon
{

// The kit games, a line each: add<FerrisWheel::FerrisWheelScene>("FerrisWheel");
void HalvoGameInfoManager::registerGames() {}

} // namespace HalvoGameCommon
