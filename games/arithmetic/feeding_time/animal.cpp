#include "games/arithmetic/feeding_time/animal.h"

#include "gamekit/play_effect.h"
#include "ui/place.h"
#include "ui/run_after.h"

namespace HalvoGameCommon::DizedaVezod
{

Animal* Animal::create()
{
    auto* animal = make<Animal>(getImagePath("animal_" + std::to_string(randomInt(0, 2)) + ".csb"));
    animal->play("up");
    playEffect("animal_up.mp3");
    return animal;
}

void Animal::idle()
{
    loop("normal");
}

void Animal::shakeHead()
{
    play("nope", [this] { idle(); });
}

void Animal::holdStill()
{
    playFrames(55, 56);
}

void Animal::lookAt(Sign sign)
{
    play(sign == Sign::greater ? "okay_l" : "okay_r");
}

void Animal::dive()
{
    play("dive");
    runAfter(this, kUnderWater, [] { playEffect("animal_down.mp3"); });
}

void Animal::snapAt(Sign sign)
{
    constexpr float kBite = 1;
    play("inequality_" + std::to_string(int(sign)));
    runAfter(this, getSeconds("up"), [] { playEffect("animal_up.mp3"); });
    runAfter(this, kBite, [] { playEffect("animal_eat.mp3"); });
}

void Animal::gape()
{
    playFrames(470, 500);
}

void Animal::chew()
{
    playFrames(500, 540);
    playEffect("animal_eat.mp3");
}

Vec2 Animal::getMouth() const
{
    Node* mouth = getPart("all/body/mouth");
    return mouth->convertToWorldSpace(getMiddle(mouth));
}

} // namespace HalvoGameCommon::DizedaVezod
