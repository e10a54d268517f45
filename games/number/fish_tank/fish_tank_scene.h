#pragma once

#include "games/number/common/number_game_scene.h"
#include "games/number/fish_tank/aquarium.h"
#include "games/number/fish_tank/equation_board.h"

namespace FishTank
{

// Fish Tank: each problem is first played with fish in tanks, and then laid as an equation.
class FishTankScene : public NumberGames::NumberGameScene
{
public:
    bool init() override;
    void prepareNewGameWithLevel(const Json::Value& parameters) override;
    void handleStart() override;
    void handleQuit() override;
    bool showHint() override;
    void hideHint() override;

    Aquarium* getAquarium() const { return aquarium_; }
    EquationBoard* getBoard() const { return board_; } // null in the first phase

private:
    void setProblem();
    void drawPhase2Problem();
    void checkLevelClear();

    Level level_;
    std::vector<Problem> problems_;
    size_t index_ = 0;
    Aquarium* aquarium_ = nullptr;
    EquationBoard* board_ = nullptr;
};

} // namespace FishTank
