#include "games/memory/under_water/under_water_scene.h"

#include "gamekit/kit_game.h"
#include "gamekit/right_answer.h"
#include "games/memory/under_water/animal_tutorial.h"
#include "ui/run_after.h"

namespace HalvoGameCommon::UnderWater
{

static const KitGame<UnderWaterScene> underWater("UnderWater");

static constexpr float kWideWindow = 1.4f, kUntilFirstAnimal = 1.5f;

bool UnderWaterScene::init()
{
    if (!HalvoGameScene::init()) return false;
    Size window = Director::getInstance()->getWinSize();
    sea_ = place(this, make<Sea>(Memory::GameFiles::ofKitGame(), window.width / window.height >= kWideWindow), {},
                 anchor::bottomLeft);
    sea_->onAllRight = keepRightAnswer;
    sea_->onRunEnded = [this](size_t correct, size_t total) { correct == total ? win() : lose(); };
    return true;
}

size_t UnderWaterScene::loadProblems()
{
    runs_ = generateRuns(getLevel());
    return runs_.size();
}

void UnderWaterScene::setProblem()
{
    sea_->prepare(runs_.front());
    if (!isSettingOn("showTutorial")) return gameStart();
    sea_->addChild(make<AnimalTutorial>(sea_, runs_.front(), [this] { gameStart(); }), Sea::kTutorialZ);
}

void UnderWaterScene::gameStart()
{
    sea_->startWaterSound();
    runAfter(this, kUntilFirstAnimal, [this] { sea_->showAnimal(); });
}

} // namespace HalvoGameCommon::UnderWater
