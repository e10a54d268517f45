#pragma once

#include "games/memory/common/one_problem_scene.h"
#include "games/memory/common/tick_timer.h"
#include "games/memory/flowers/flowers_problems.h"

namespace HalvoGameCommon::Flowers
{

class FlowerBed;

// Flowers, jewels and bugs light up, and the child touches them in the same order.
class FlowersScene : public Memory::OneProblemScene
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

    std::vector<ProblemStruct> problems_;
    float affordanceInterval_ = 0;
    FlowerBed* bed_ = nullptr;
    Memory::TickTimer* idle_ = nullptr;
};

} // namespace HalvoGameCommon::Flowers
