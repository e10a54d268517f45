#include "games/memory/under_water/animal_tutorial.h"

#include "gamekit/stagecraft.h"

namespace HalvoGameCommon::UnderWater
{

using namespace Stagecraft;

static constexpr float kGoX = 0.35f, kNoGoX = 0.65f, kGoneX = 1.25f; // of the window's width
static constexpr float kBelowMiddle = 100, kGlide = 0.5f;

bool AnimalTutorial::init(const Sea* sea, const AnimalRun& run, std::function<void()> done)
{
    done_ = std::move(done);
    setName("tutorial");
    Size window = sea->getContentSize();
    setContentSize(window);
    playEffect("underwater_se_tutorial_start.mp3");
    addChild(Sea::createDimmer());

    auto add = [&](Skeleton* figure, float x) {
        figure->setOpacity(0);
        figure->runAction(ease::sineOut(act::fadeIn(Sea::kDimSeconds)));
        return place(this, figure, {window.width * x, window.height / 2 - kBelowMiddle});
    };
    go_ = add(sea->createAnimal(run.goAnimal), kGoX);
    noGo_ = add(sea->createAnimal(run.noGoAnimal), kNoGoX);
    hand_ = add(sea->createSkeleton("tuto_hand"), 0.5f);
    mark_ = add(sea->createSkeleton("tuto_correct"), kGoX);
    hand_->setAnimation(0, "disable", false);
    mark_->setAnimation(0, "enable", false)->onComplete = [this](auto*) { singleOut(); };

    for (Skeleton* figure : {go_, noGo_, mark_}) figure->setTimeScale(0);
    runAfter(this, Sea::kDimSeconds + 0.3f, [this] {
        for (Skeleton* figure : {go_, noGo_, mark_}) figure->setTimeScale(1);
        playEffect("sfx_underwater_tutorial_circle.mp3");
    });
    return true;
}

void AnimalTutorial::singleOut()
{
    mark_->setAnimation(0, "disable", false);
    runAfter(this, 0.5f, [this] {
        playEffect("sfx_underwater_tutorial_center.mp3");
        float width = getContentSize().width, y = go_->getPositionY();
        go_->runAction(easeMove(kGlide, {width / 2, y}));
        noGo_->runAction(easeMove(kGlide, {width * kGoneX, y}));
        runAfter(this, kGlide, [this] {
            hand_->setAnimation(0, "click", false)->onEvent = [this](auto*, const std::string&) { tapAnimal(); };
        });
    });
}

void AnimalTutorial::tapAnimal()
{
    playEffect("underwater_se_correct.mp3");
    go_->setAnimation(0, "suc", false)->onComplete = [this](auto*) {
        go_->setAnimation(0, "swiming", true);
        runAfter(this, 1, [this] { hideTutorial(); });
    };
}

void AnimalTutorial::hideTutorial()
{
    done_();
    playEffect("sfx_underwater_tutorial_disappear.mp3");
    removeFromParent();
}

} // namespace HalvoGameCommon::UnderWater
