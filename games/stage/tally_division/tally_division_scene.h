#pragma once

#include "games/stage/common/stage_scene.h"
#include "games/stage/tally_division/tally_division_stage.h"

namespace HalvoGameCommon::TallyDivision
{

// Share the Tallies: division as fair sharing.
class TallyDivisionScene : public StageScene
{
public:
    bool init() override;
    TallyDivision_stage* getStage() const { return static_cast<TallyDivision_stage*>(StageScene::getStage()); }

private:
    size_t loadProblems() override;
    ProblemStage* createStage(size_t index, Size size, bool continuing) override;

    std::vector<Problem> problems_;
};

} // namespace HalvoGameCommon::TallyDivision
