#pragma once

#include "games/memory/common/one_problem_scene.h"
#include "games/memory/under_water/animal_run.h"

namespace HalvoGameCommon::UnderWater
{

class Sea;

// Under the Sea: the child taps the animals of one kind and lets the others pass. All must be right.
class UnderWaterScene : public Memory::OneProblemScene
{
public:
    bool init() override;

private:
    size_t loadProblems() override;
    void setProblem() override;
    void gameStart();

    std::vector<AnimalRun> runs_;
    Sea* sea_ = nullptr;
};

} // namespace HalvoGameCommon::UnderWater
