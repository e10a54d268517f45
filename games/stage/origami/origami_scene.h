#pragma once

#include "games/stage/common/stage_scene.h"
#include "games/stage/origami/origami_stage.h"

namespace HalvoGameCommon::Origami
{

// Fold and Cut: folding and cutting paper, and foreseeing its holes.
class OrigamiScene : public StageScene
{
public:
    bool init() override;
    Origami_stage* getStage() const { return static_cast<Origami_stage*>(StageScene::getStage()); }

private:
    size_t loadProblems() override;
    ProblemStage* createStage(size_t index, Size size, bool continuing) override;

    std::vector<Problem> problems_;
};

} // namespace HalvoGameCommon::Origami
