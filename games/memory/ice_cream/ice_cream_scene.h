#pragma once

#include "games/memory/common/one_problem_scene.h"
#include "games/memory/common/tick_timer.h"
#include "games/memory/ice_cream/cone_puzzle.h"

namespace HalvoGameCommon::IceCream
{

class IceCreamStand;

// Ice Cream: the child moves scoops from cone to cone until they look like the picture, a heart for each move.
class IceCreamScene : public Memory::OneProblemScene
{
public:
    bool init() override;
    bool showHint() override;
    void hideHint() override;

private:
    size_t loadProblems() override;
    void setProblem() override;
    void nonPlayingTimer(float seconds);
    void onSolve();
    void onMiss();

    std::vector<ConePuzzle> puzzles_;
    IceCreamStand* stand_ = nullptr;
    Memory::TickTimer* idle_ = nullptr;
};

} // namespace HalvoGameCommon::IceCream
