#pragma once

#include <functional>
#include <map>
#include <string>

#include "engine/base/object.h"

class ProblemBank;
class VeskGameScene;

struct AppGameFactories {
    std::function<VeskGameScene*()> createScene;          // null when it can't be made
    std::function<ProblemBank*(int currency)> createBank; // the caller's; only the money game has currencies
};
std::map<std::string, AppGameFactories>& getAppGames(); // those that there are, by name

// Tells the app of one of its own games. The file of its scene ends in
//
//   static const AppGame<FishTankScene, FishTankProblemBank> fishTank("FishTank");
//
// with its name in the catalogue (app/game_table.cpp).
template <class Scene, class Bank>
class AppGame
{
public:
    explicit AppGame(
        const std::string& name, std::function<ProblemBank*(int)> createBank = [](int) { return new Bank; })
    {
        getAppGames().try_emplace(name, AppGameFactories{[] { return engine::make<Scene>(); }, std::move(createBank)});
    }
};
