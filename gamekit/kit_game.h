#pragma once

#include <functional>
#include <memory>
#include <string>
#include <type_traits>
#include <vector>

#include "gamekit/halvo_game_info.h"

namespace HalvoGameCommon
{

// Tells the app of a kit game. The file of its scene says
//
//   static const KitGame<FerrisWheelScene> ferrisWheel("FerrisWheel");
//
// with its name, that of its folder. A game whose HalvoGameInfo can do more names that instead of the scene.
template <class Game>
class KitGame
{
public:
    explicit KitGame(const std::string& name);
};

using KitGameMaker = std::function<std::unique_ptr<HalvoGameInfo>()>;
std::vector<KitGameMaker>& getKitGameMakers(); // of the games that there are

template <class Game>
KitGame<Game>::KitGame(const std::string& name)
{
    using Info = std::conditional_t<std::is_base_of_v<HalvoGameInfo, Game>, Game, GameInfo<Game>>;
    getKitGameMakers().push_back([name] { return std::make_unique<Info>(name); });
}

} // namespace HalvoGameCommon
