#pragma once

#include "games/stage/common/problem_stage.h"
#include "games/stage/fraction_pizza/cutting_screen.h"
#include "games/stage/fraction_pizza/remainder_screen.h"

namespace HalvoGameCommon::FractionPizza
{

// The screen on which the pizza is cut and served; after it, in some problems, that of what is left.
class FractionPizza_stage : public ProblemStage
{
public:
    bool init(const Problem& problem, bool slideIn, Size size);
    void start_game() override;
    void show_stage_ending(std::function<void()> then) override;

private:
    void onCuttingStageFinished();
    void solve();
    void slide(Node* screen, float toWidths, std::function<void()> then); // from the middle

    Problem problem_;
    bool slideIn_ = false;
    CuttingScreen* cutting_ = nullptr; // null once the other one comes
    RemainderScreen* remainder_ = nullptr;
};

} // namespace HalvoGameCommon::FractionPizza
