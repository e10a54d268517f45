#pragma once

#include "games/stage/common/stage_scene.h"
#include "games/stage/decalcomanie/decalcomanie_stage.h"

namespace HalvoGameCommon::Decalcomanie
{

// Mirror Picture: mirror images, cell by cell.
class DecalcomanieScene : public StageScene
{
public:
    bool init() override;
    Decalcomanie_stage* getStage() const { return static_cast<Decalcomanie_stage*>(StageScene::getStage()); }

private:
    size_t loadProblems() override;
    ProblemStage* createStage(size_t index, Size size, bool continuing) override;

    std::vector<Problem> problems_;
};

} // namespace HalvoGameCommon::Decalcomanie
