/*
 * Registers the game and gives its frame a stage for each drawn problem. loadProblems must run
 * before createStage, which indexes problems_. When one stage follows another, both slide the same
 * way in the same time, so they move like one strip.
 */
#include "games/stage/hungry_caterpillar/hungry_caterpillar_scene.h"

#include "gamekit/kit_game.h"
#include "gamekit/param_manager.h"
#include "gamekit/simple_util.h"

namespace HalvoGameCommon::HungryCaterpillar
{

namespace
{

struct HungryCaterpillarInfo : GameInfo<HungryCaterpillarScene> {
    using GameInfo::GameInfo;
    std::string checkDataSheet() const override
    {
        return findBlankError(
            SimpleUtil::readTSV(Files::getInstance()->getString(ParamManager::getInstance()->sheetPath)));
    }
};

} // namespace

static const KitGame<HungryCaterpillarInfo> hungryCaterpillar("HungryCaterpillar");

static constexpr float kWidth = 3324, kSlideTime = 1.333f;

bool HungryCaterpillarScene::init()
{
    return initFrame({.bank = "hungrycaterpillar.bank",
                      .width = kWidth,
                      .firstStartDelay = 0,
                      .startDelay = 0,
                      .stagesOverlap = true,
                      .debug = StageFrame::Debug::browse,
                      .debugDelay = kSlideTime});
}

size_t HungryCaterpillarScene::loadProblems()
{
    problems_ = drawProblems(getLevel());
    return problems_.size();
}

ProblemStage* HungryCaterpillarScene::createStage(size_t index, Size size, bool)
{
    return make<HungryCaterpillar_stage>(problems_[index], size);
}

Vec2 HungryCaterpillarScene::getSlideWay() const
{
    // Going on moves the stages left by 3324, going back moves them right.
    return {isGoingBack() ? kWidth : -kWidth, 0};
}

void HungryCaterpillarScene::onStageAdded(ProblemStage* stage, bool continuing)
{
    if (!continuing) return;
    // Starts one slide away, at +3324 when going on, so that the move ends in its proper place.
    stage->setPosition(stage->getPosition() - getSlideWay());
    stage->runAction(ease::sineInOut(act::moveBy(kSlideTime, getSlideWay())));
}

void HungryCaterpillarScene::endStage(ProblemStage* stage, std::function<void()> then)
{
    // show_stage_ending stops the stage's actions before it calls back, so the slide has to start
    // inside. It calls back before it returns, which the capture by reference relies on.
    stage->show_stage_ending([&] {
        stage->runAction(act::sequence({ease::sineInOut(act::moveBy(kSlideTime, getSlideWay())), act::call(then)}));
    });
    playEffect("next_problem.mp3");
}

} // namespace HalvoGameCommon::HungryCaterpillar
