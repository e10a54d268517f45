#include "games/arithmetic/rocket_launch/display.h"

#include "app/halvo_game_controller.h"
#include "gamekit/play_effect.h"
#include "games/arithmetic/rocket_launch/fuel_tank.h"
#include "games/arithmetic/rocket_launch/glowing_number.h"
#include "games/arithmetic/rocket_launch/rocket.h"
#include "ui/place.h"
#include "ui/run_after.h"

namespace HalvoGameCommon::VavuveVavere
{

constexpr float kToTheEdge = 35;
constexpr float kIconY = 41, kSumBelowBar = 80, kFlight = 0.3f;

static float getTitleBarHeight()
{
    return float(HalvoGameController::getInstance()->getTitleBarHeight());
}

bool Display::init(bool leftHanded)
{
    inwards_ = leftHanded ? -1 : 1;
    setContentSize(Director::getInstance()->getWinSize());
    panel_ = NineSlice::createCentered(getImagePath("hud_bg.png"));
    Size size = panel_->getContentSize();
    panel_->setContentSize({size.width, size.height + getTitleBarHeight()});
    float fromTheMiddle = getMiddle(this).x - kToTheEdge - size.width / 2; // beside the tank where there is room
    place(this, panel_, {getMiddle(this).x - inwards_ * fromTheMiddle, 0}, anchor::bottom);
    icon_ = place(panel_, Sprite::create(getImagePath("hud_icon.png")), {0, kIconY}, anchor::bottomLeft);
    wanted_ = place(panel_, createGlowingNumber("", kLargeNumber), {0, kIconY + getMiddle(icon_).y + 6}, anchor::left);
    wanted_->setName("wanted");
    setVisible(false);
    return true;
}

void Display::dropIn(int amount, std::function<void()> seen)
{
    wanted_->setString(std::to_string(amount));
    Size size = panel_->getContentSize();
    float iconWidth = icon_->getContentSize().width;
    icon_->setPositionX((size.width - (iconWidth + wanted_->getContentSize().width + 18)) / 2);
    wanted_->setPositionX(icon_->getPositionX() + iconWidth + 12);

    setVisible(true);
    panel_->setPositionY(getContentSize().height);
    auto blink = [this] { icon_->runAction(act::blink(1.2f, 3)), wanted_->runAction(act::blink(1.2f, 3)); };
    panel_->runAction(
        act::sequence({ease::in(act::moveBy(0.5f, {0, -1 - size.height}), 3), act::moveBy(0.1f, {0, 10}),
                       act::delay(0.1f), act::call(blink), act::delay(1.5f), act::call(std::move(seen))}));
    runAfter(this, 0.3f, [] { playEffect("displaydown.mp3"); });
}

void Display::compareWith(const FuelTank* tank, std::function<void()> done)
{
    int amount = tank->getAmount();
    if (amount == 0) return done();
    Vec2 home(getMiddle(this).x - inwards_ * Rocket::kTankAside,
              getContentSize().height - getTitleBarHeight() - kSumBelowBar);
    Label* sum = place(this, createGlowingNumber(std::to_string(amount), kLargeNumber), home);
    float besidePanel = getMiddle(panel_).x + getMiddle(sum).x - 10;
    sum->setName("loaded");
    sum->setString("");

    float wait = 0;
    for (size_t place = kPlaces; place-- > 0;) {
        int value = getDigit(amount, place) * kPlaceValues[place];
        if (value == 0) continue;
        addUp(sum, tank->getNumberBox(place), value, amount - amount % kPlaceValues[place], wait);
        wait += kFlight;
    }

    auto bump = [this] {
        playEffect("se_wrong_01.mp3");
        panel_->runAction(act::sequence({ease::sineOut(act::moveBy(0.06f, {-15 * inwards_, 0})),
                                         ease::sineIn(act::moveBy(0.06f, {15 * inwards_, 0}))}));
    };
    float dash = amount > 99 ? 0.1f : 0.15f;
    Action* shake = act::sequence({act::moveBy(0.1f, {-20 * inwards_, 0}), act::moveBy(0.1f, {20 * inwards_, 0})});
    sum->runAction(
        act::sequence({act::delay(wait + 0.5f),
                       ease::sineIn(act::moveTo(dash, {panel_->getPositionX() + inwards_ * besidePanel, home.y})),
                       act::call(bump), ease::sineOut(act::moveTo(dash, home)), act::repeat(shake, 2), act::delay(0.3f),
                       act::call(std::move(done)), act::removeSelf()}));
}

// A column's value flies into the sum, which is `total` then.
void Display::addUp(Label* sum, Node* numberBox, int value, int total, float wait)
{
    Label* flying = place(this, createGlowingNumber(std::to_string(value), kSmallNumber), {});
    flying->setScale(2);
    flying->setVisible(false);
    auto start = [=] {
        numberBox->setVisible(false);
        flying->setPosition(numberBox->convertToWorldSpace(getMiddle(numberBox)));
    };
    auto arrive = [=] {
        sum->setString(std::to_string(total));
        playEffect("se_number_key_01_03.mp3");
    };
    Action* flight =
        act::spawn({act::fadeOut(kFlight), act::moveTo(kFlight, sum->getPosition()), act::scaleTo(kFlight, 2.6f)});
    flying->runAction(act::sequence(
        {act::delay(wait), act::call(start), act::show(), ease::sineIn(flight), act::call(arrive), act::removeSelf()}));
}

} // namespace HalvoGameCommon::VavuveVavere
