#include "games/counting/ferris_wheel/ferris_wheel_object.h"

#include <algorithm>

#include "gamekit/stagecraft.h"

namespace HalvoGameCommon::FerrisWheel
{

using namespace Stagecraft;

constexpr Vec2 kHook{0.5f, 0.8f};
constexpr float kShadowY = -180, kDigitY = -114, kDigitApart = 60, kWidestSwing = 30;

bool FerrisWheelObject::init(int place, int number)
{
    index = place;
    damping_ = 1 + 0.1f * float(randomInt(0, 10));
    setName("car" + std::to_string(number));
    shadow_ = addSprite(this, "ferriswheel_shadow.png", {0, kShadowY});
    outline_ = addSprite(this, "ferriswheel_whiteline.png", {}, kHook);
    shadow_->setVisible(false);
    outline_->setVisible(false);
    body_ =
        addSprite(this, (place < 9 ? "ferriswheel_0" : "ferriswheel_") + std::to_string(place + 1) + ".png", {}, kHook);
    std::string digits = std::to_string(number);
    float x = digits.size() > 1 ? -kDigitApart / 2 : 0;
    for (char digit : digits) {
        addSprite(this, std::string("ferriswheel_number_") + digit + ".png", {x, kDigitY});
        x += kDigitApart;
    }
    return true;
}

bool FerrisWheelObject::isTouchedIn(Vec2 point) const
{
    return body_->getBoundingBox().contains(point - getPosition());
}

// --- Off the wheel and back

void FerrisWheelObject::lift()
{
    shadow_->setVisible(false);
    if (isSlotIn) return;
    stopAllActions(); // it may be caught in the air
    outline_->setVisible(true);
}

void FerrisWheelObject::throwCar(float delay, Vec2 parking)
{
    parking_ = parking;
    swings_ = false;
    runAfter(this, delay, [this] {
        playEffect("clock_hourhand_" + std::to_string(12 + index % 6) + ".mp3");
        jump();
    });
}

void FerrisWheelObject::throwBack()
{
    stopAllActions();
    runAfter(this, 0.05f, [this] { jump(); });
}

static float getArcHeight(float y)
{
    if (y >= 0) return y <= 400 ? 300 : y < 500 ? 400 : y < 600 ? 500 : 600;
    return y >= -400 ? 400 : y >= -500 ? 500 : 600;
}

void FerrisWheelObject::jump()
{
    outline_->stopAllActions();
    outline_->setOpacity(255);
    outline_->setVisible(false);
    swings_ = false;
    tilt(0);
    Vec2 way = parking_ - getPosition();
    auto land = [this] {
        shadow_->setVisible(true);
        outline_->setVisible(true);
    };
    runSteps(this, {act::splineBy(0.55f, {{0, 0}, {way.x / 2, getArcHeight(getPositionY())}, way}), act::call(land),
                    act::jumpTo(0.3f, parking_, 100, 1)});
}

void FerrisWheelObject::snap(Vec2 point)
{
    stopAllActions();
    setPosition(point);
    isSlotIn = true;
    shadow_->setVisible(false);
    applyForce(float(randomInt(-30, 30)));
    outline_->runAction(
        act::repeat(act::sequence({act::fadeIn(0.01f), act::delay(0.2f), act::fadeOut(0.01f), act::delay(0.2f)}), 2));
}

// --- Swinging

void FerrisWheelObject::applyForce(float degreesASecond)
{
    swings_ = true;
    velocity_ = degreesASecond;
}

void FerrisWheelObject::onDrag(Vec2 step)
{
    swings_ = true;
    float pull = degrees(std::atan2(1 - step.y, 0 - step.x));
    tilt(step.x < 0 ? 90 - pull : pull - 180);
}

void FerrisWheelObject::updateCar(float seconds)
{
    if (!swings_) return;
    velocity_ -= 10 * angle_ * seconds;
    velocity_ -= damping_ * velocity_ * seconds;
    tilt(angle_ + velocity_ * seconds);
}

void FerrisWheelObject::tilt(float angle)
{
    angle_ = std::clamp(angle, -kWidestSwing, kWidestSwing);
    float sine = std::sin(radians(-angle_)), cosine = std::cos(radians(-angle_));
    setAdditionalTransform({cosine, sine, -sine, cosine, 0, 0});
}

} // namespace HalvoGameCommon::FerrisWheel
