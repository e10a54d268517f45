#include "games/memory/under_water/sea.h"

#include "foundation/spine_util.h"
#include "gamekit/stagecraft.h"
#include "games/memory/under_water/sea_gauge.h"

namespace HalvoGameCommon::UnderWater
{

using namespace Stagecraft;

static constexpr Size kAnimalBox{788, 388};
static constexpr float kOpenWater = 2048, kOffScreen = 50 + kAnimalBox.width / 2, kGaugeY = 77;
static constexpr float kSpeed = 2048, kSpeedWhenTapped = 3072; // points a second
static constexpr float kRestWhenTapped = 0.3f, kBetweenAnimals = 0.5f, kBetweenWaterSounds = 5;
static constexpr int kEffectZ = 10, kReefZ = 50;

bool Sea::init(const Memory::GameFiles& files, bool hasReefs)
{
    files_ = files;
    Size window = Director::getInstance()->getWinSize();
    setContentSize(window);
    Vec2 middle = getMiddle(this);
    files.addBackground(this, "underwater_bg.jpg");
    ambient_ = place(this, createSkeleton("fxbg"), middle);
    ambient_->setAnimation(0, "play", true);
    hitEffect_ = place(this, createSkeleton("fx"), {}, anchor::middle, kEffectZ);
    hitEffect_->setVisible(false);
    hitEffect_->setTimeScale(1.5f);
    gauge_ = place(this, make<SeaGauge>(files), {middle.x, kGaugeY}, anchor::bottom);
    if (hasReefs)
        reefs_ = {files.addSprite(this, "underwater_bg_left.png", {middle.x - kOpenWater / 2, 0}, anchor::bottomRight,
                                  kReefZ),
                  files.addSprite(this, "underwater_bg_right.png", {middle.x + kOpenWater / 2, 0}, anchor::bottomLeft,
                                  kReefZ)};

    addTouchListener(this)->onTouchBegan = [this](Touch* finger) {
        touch(finger->getLocation());
        return false;
    };
    return true;
}

Node* Sea::createDimmer()
{
    constexpr int kOpacity = 191;
    auto* dimmer = Sprite::create();
    dimmer->setTextureRect({{}, Director::getInstance()->getWinSize()});
    dimmer->setAnchorPoint(anchor::bottomLeft);
    dimmer->setColor(Color::black);
    dimmer->setOpacity(0);
    dimmer->runAction(ease::sineOut(act::fadeTo(kDimSeconds, kOpacity)));
    return dimmer;
}

Skeleton* Sea::createSkeleton(const std::string& name) const
{
    return SpineUtil::createSkeletonAnimation(files_.images + "underwater_spine_" + name + ".json",
                                              files_.images + "underwater_spine_ani.atlas");
}

Skeleton* Sea::createAnimal(ObjectType type) const
{
    static const char* const names[] = {"tuttle", "dolphin", "octo", "shark", "fish1", "fish2", "starfish"};
    Skeleton* animal = createSkeleton(names[int(type)]);
    animal->setAnimation(0, "swiming", true);
    return animal;
}

void Sea::prepare(const AnimalRun& run)
{
    run_ = run;
    index_ = correct_ = 0;
    gauge_->reset();
}

void Sea::startWaterSound()
{
    ambient_->runAction(act::repeatForever(act::sequence(
        {act::delay(kBetweenWaterSounds), act::call([this] { files_.sound("underwater_se_water_effect.mp3"); })})));
}

// --- An animal

void Sea::showAnimal()
{
    phase_ = Phase::swimming;
    animal_ = place(this, Node::create(), {-kOffScreen, getMiddle(this).y});
    animal_->setContentSize(kAnimalBox);
    animal_->setName("animal");
    figure_ = place(animal_, createAnimal(getAnswer() == AnswerType::go ? run_.goAnimal : run_.noGoAnimal),
                    getMiddle(animal_));
    runSteps(animal_, {swimOut(kSpeed), leave()});
    if (onAnimal) onAnimal(index_, getAnswer());
}

Action* Sea::swimOut(float speed) const
{
    float exit = std::trunc(getContentSize().width + kOffScreen);
    float seconds = std::round(std::trunc(exit - animal_->getPositionX()) / speed * 100) / 100;
    return act::moveTo(seconds, {exit, animal_->getPositionY()});
}

Action* Sea::leave()
{
    return act::call([this] {
        animalMoveFinished();
        runAfter(this, kBetweenAnimals, [this] { nextAnimal(); });
    });
}

void Sea::touch(Vec2 point)
{
    if (std::any_of(reefs_.begin(), reefs_.end(), [&](Sprite* reef) { return covers(reef, point); })) return;
    bool isOnAnimal = phase_ == Phase::swimming && covers(animal_, point);
    if (onTouch) onTouch(isOnAnimal);
    if (isOnAnimal) hitAnimal();
}

void Sea::hitAnimal()
{
    phase_ = Phase::tapped;
    bool isGo = getAnswer() == AnswerType::go;
    score(isGo);
    const char* reaction = isGo ? "suc" : "fail";
    figure_->setAnimation(0, reaction, false);
    hitEffect_->setPosition(animal_->getPosition());
    hitEffect_->setVisible(true);
    hitEffect_->setAnimation(0, reaction, false)->onComplete = [this](auto*) { hitEffect_->setVisible(false); };
    animal_->stopAllActions();
    runSteps(animal_, {act::delay(kRestWhenTapped), ease::sineIn(swimOut(kSpeedWhenTapped)), leave()});
}

void Sea::score(bool isCorrect)
{
    correct_ += isCorrect;
    files_.sound(isCorrect ? "underwater_se_correct.mp3" : "underwater_se_wrong.mp3");
    if (onAllRight && correct_ == run_.sequence.size()) onAllRight();
}

void Sea::animalMoveFinished()
{
    gauge_->advance(index_ + 1, run_.sequence.size());
    animal_->setVisible(false);
    if (std::exchange(phase_, Phase::waiting) != Phase::tapped) score(getAnswer() == AnswerType::noGo);
    if (onAnimalLeft) onAnimalLeft();
}

void Sea::nextAnimal()
{
    std::exchange(animal_, nullptr)->removeFromParent();
    if (++index_ < run_.sequence.size()) return showAnimal();
    onRunEnded(correct_, run_.sequence.size());
}

} // namespace HalvoGameCommon::UnderWater
