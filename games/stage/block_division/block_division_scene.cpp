#include "games/stage/block_division/block_division_scene.h"

#include "gamekit/kit_game.h"
#include "gamekit/simple_util.h"

namespace HalvoGameCommon::BlockDivision
{

static const KitGame<BlockDivisionScene> blockDivision("BlockDivision");

bool BlockDivisionScene::init()
{
    if (!initFrame({.bank = "blockdivision.bank",
                    .firstBuildDelay = 0.5f,
                    .startDelay = 0,
                    .debug = StageFrame::Debug::arrowsOfMany,
                    .debugColor = Color::black}))
        return false;
    addChild(ColorLayer::create({223, 233, 255}), -1); // until the first stage stands
    return true;
}

size_t BlockDivisionScene::loadProblems()
{
    problems_ = drawProblems(getLevel());
    flavors_.assign(std::begin(kFlavors), std::end(kFlavors));
    shuffle(flavors_);
    return problems_.size();
}

ProblemStage* BlockDivisionScene::createStage(size_t index, Size size, bool)
{
    float checkDelay = SimpleUtil::stof(getSetting("checkDelay", "1.5"));
    return make<BlockDivision_stage>(problems_[index], flavors_[index % flavors_.size()], checkDelay, size);
}

} // namespace HalvoGameCommon::BlockDivision
