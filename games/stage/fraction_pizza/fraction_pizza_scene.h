#pragma once

#include "games/stage/common/stage_scene.h"
#include "games/stage/fraction_pizza/fraction_pizza_stage.h"

namespace HalvoGameCommon::FractionPizza
{

// Fraction Pizza: fractions as equal parts of a whole.
class FractionPizzaScene : public StageScene
{
public:
    bool init() override;

private:
    size_t loadProblems() override;
    ProblemStage* createStage(size_t index, Size size, bool continuing) override;

    std::vector<Problem> problems_;
};

} // namespace HalvoGameCommon::FractionPizza
