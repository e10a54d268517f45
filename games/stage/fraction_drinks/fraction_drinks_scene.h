#pragma once

#include "games/stage/common/stage_scene.h"
#include "games/stage/fraction_drinks/fraction_drinks_stage.h"

namespace HalvoGameCommon::FractionDrinks
{

// Fraction Drinks: at a juice bar guests order a fraction of a glass, and the child pours it.
class FractionDrinksScene : public StageScene
{
public:
    bool init() override;
    FractionDrinks_stage* getStage() const { return static_cast<FractionDrinks_stage*>(StageScene::getStage()); }

private:
    void addSettingsPanel();
    size_t loadProblems() override;
    ProblemStage* createStage(size_t index, Size size, bool continuing) override;

    FillSettings settings_;
    std::vector<Problem> problems_;
};

} // namespace HalvoGameCommon::FractionDrinks
