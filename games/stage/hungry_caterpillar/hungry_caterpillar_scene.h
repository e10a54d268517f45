/*
 * Supplies caterpillar stages to the common stage scene by overriding how problems are loaded and
 * how stages are made, brought in and ended.
 */
#pragma once

#include "games/stage/common/stage_scene.h"
#include "games/stage/hungry_caterpillar/hungry_caterpillar_stage.h"

namespace HalvoGameCommon::HungryCaterpillar
{

// Caterpillar: numbers and sizes in their order.
class HungryCaterpillarScene : public StageScene
{
public:
    bool init() override;
    // The cast holds because createStage makes no other type.
    HungryCaterpillar_stage* getStage() const { return static_cast<HungryCaterpillar_stage*>(StageScene::getStage()); }

private:
    size_t loadProblems() override;
    ProblemStage* createStage(size_t index, Size size, bool continuing) override;
    void onStageAdded(ProblemStage* stage, bool continuing) override;
    void endStage(ProblemStage* stage, std::function<void()> then) override;
    Vec2 getSlideWay() const;

    // Refilled by loadProblems; a stage's index is its problem's index here.
    std::vector<Problem> problems_;
};

} // namespace HalvoGameCommon::HungryCaterpillar
