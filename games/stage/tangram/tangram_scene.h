#pragma once

#include "games/stage/common/stage_scene.h"
#include "games/stage/tangram/tangram_stage.h"

namespace HalvoGameCommon::Tangram
{

// Tangram: figures of seven pieces.
class TangramScene : public StageScene
{
public:
    bool init() override;
    Tangram_stage* getStage() const { return static_cast<Tangram_stage*>(StageScene::getStage()); }

private:
    size_t loadProblems() override;
    ProblemStage* createStage(size_t index, Size size, bool continuing) override;

    std::vector<Problem> problems_;
};

} // namespace HalvoGameCommon::Tangram
