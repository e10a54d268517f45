#pragma once

#include "app/app_game.h"
#include "app/game_manager_cc.h"
#include "app/game_table.h"
#include "app/problem_bank.h"
#include "app/vesk_game_scene.h"
#include "gamekit/halvo_game_info_manager.h"
#include "gamekit/halvo_game_scene.h"
#include "gamekit/kit_game.h"

class StandInScene : public VeskGameScene
{
public:
    bool init() override { return Layer::init(); }
    void prepareNewGameWithLevel(const Json::Value&) override {}
    void handleStart() override {}
    void handlePause() override {}
    void handleResume() override {}
    void handleQuit() override {}
};

struct StandInBank : ProblemBank {
    explicit StandInBank(int currency) : currency(currency) {}
    Json::Value generateParameters(int) override { return {}; }
    const int currency;
};

// Stands in for every game of the catalogue that isn't there yet. The catalogue has them from its
// next reset() on.
inline void addAllGames()
{
    using HalvoGameCommon::HalvoGameInfoManager;
    auto addAll = [](const auto& groups) {
        for (const auto& group : groups)
            for (const auto& game : group.games)
                if (game.kitGame)
                    HalvoGameInfoManager::getInstance()->add<HalvoGameCommon::HalvoGameScene>(game.kitGame);
                else
                    AppGame<StandInScene, StandInBank>(game.gameName,
                                                       [](int currency) { return new StandInBank(currency); });
    };
    addAll(getChoiceGames());
    addAll(getThinkingGames());
    HalvoGameInfoManager::getInstance()->loadGameVariants();
}
