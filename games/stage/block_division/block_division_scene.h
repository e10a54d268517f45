#pragma once

#include "games/stage/block_division/block_division_stage.h"
#include "games/stage/common/stage_scene.h"

namespace HalvoGameCommon::BlockDivision
{

// Gummy Bears: division as making groups of a size.
class BlockDivisionScene : public StageScene
{
public:
    bool init() override;
    BlockDivision_stage* getStage() const { return static_cast<BlockDivision_stage*>(StageScene::getStage()); }

private:
    size_t loadProblems() override;
    ProblemStage* createStage(size_t index, Size size, bool continuing) override;

    std::vector<Problem> problems_;
    std::vector<Flavor> flavors_; // in turn
};

} // namespace HalvoGameCommon::BlockDivision
