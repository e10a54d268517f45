#include "games/stage/tally_division/tally_division_scene.h"

#include "gamekit/kit_game.h"

namespace HalvoGameCommon::TallyDivision
{

static const KitGame<TallyDivisionScene> tallyDivision("TallyDivision");

bool TallyDivisionScene::init()
{
    if (!initFrame({.bank = "tallydivision.bank",
                    .firstBuildDelay = 0.5f,
                    .startDelay = 0,
                    .debug = StageFrame::Debug::arrowsOfMany}))
        return false;
    addChild(ColorLayer::create({255, 235, 196}), -1); // until the first stage stands
    return true;
}

size_t TallyDivisionScene::loadProblems()
{
    problems_ = drawProblems(getLevel());
    return problems_.size();
}

ProblemStage* TallyDivisionScene::createStage(size_t index, Size size, bool)
{
    return make<TallyDivision_stage>(problems_[index], size);
}

} // namespace HalvoGameCommon::TallyDivision
