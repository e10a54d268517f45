#include "games/arithmetic/rocket_launch/vavuve_vavere_scene.h"

#include "gamekit/guides/click_hand.h"
#include "gamekit/kit_game.h"
#include "gamekit/param_manager.h"
#include "games/arithmetic/rocket_launch/display.h"
#include "games/arithmetic/rocket_launch/fuel_tank.h"
#include "games/arithmetic/rocket_launch/rocket.h"
#include "games/arithmetic/rocket_launch/rocket_button.h"
#include "ui/place.h"
#include "ui/run_after.h"

namespace HalvoGameCommon::VavuveVavere
{

static const KitGame<VavuveVavereScene> vavuveVavere("VavuveVavere");

// From the middle of the lower edge, for a right-handed child
constexpr Vec2 kFireButton{-Rocket::kTankAside, 145}, kFuelButtons{612, 42};
constexpr float kFuelButtonHeights[kPlaces] = {292, 292, 654}, kBetweenButtons = 60;
constexpr Vec2 kOnFireButton{0, 50}, kOnFuel{0, 20}; // where the hand points

// --- Set-up

bool VavuveVavereScene::init()
{
    constexpr Color kSky{38, 123, 185};
    constexpr float kCoarse = 2;
    constexpr int kOverAll = 100;
    if (!HalvoGameScene::init()) return false;
    loadBank("vavuvevavere.bank");
    leftHanded_ = ParamManager::getInstance()->options.leftHanded;

    addChild(ColorLayer::create(kSky));
    place(this, Sprite::create(getImagePath("sky.png")), getMiddle(this))->setScale(kCoarse);
    addChild(rocket_ = Rocket::create(leftHanded_));
    rocket_->getHold()->addChild(tank_ = FuelTank::create());
    rocket_->getHold()->addChild(hintTank_ = FuelTank::create());
    hintTank_->setVisible(false);
    addChild(display_ = Display::create(leftHanded_));
    addButton(fireButton_ = RocketButton::createForFire(), kFireButton, [this] { checkAnswer(); });
    addChild(hand_ = ClickHand::create(), kOverAll, "tutorialHand");
    hideHand();
    listenToTheTank();
    addSkipButton([this] {
        if (isOpen_) solve();
    });
    return true;
}

void VavuveVavereScene::addButton(RocketButton* button, Vec2 fromTheMiddle, std::function<void()> pressed)
{
    place(this, button, {getMiddle(this).x + (leftHanded_ ? -fromTheMiddle.x : fromTheMiddle.x), fromTheMiddle.y});
    button->canBePressed = [this] { return isOpen_; };
    button->onPressed = std::move(pressed);
}

void VavuveVavereScene::addFuelButtons()
{
    Vec2 foot = kFuelButtons;
    for (size_t place = 0; place < kPlaces; ++place) {
        if (!level_.placeValues.contains(kPlaceValues[place])) continue;
        fuelButtons_[place] = RocketButton::createForFuel(place);
        addButton(fuelButtons_[place], foot + Vec2(0, kFuelButtonHeights[place] / 2), [this, place] {
            tank_->add(place);
            onFuelChanged();
        });
        foot.y += kFuelButtonHeights[place] + kBetweenButtons;
    }
}

void VavuveVavereScene::listenToTheTank()
{
    auto* listener = TouchListener::create();
    listener->onTouchBegan = [this](Touch* touch) {
        if (!isOpen_ || !tank_->grab(touch->getLocation())) return false;
        hideHand();
        return true;
    };
    listener->onTouchMoved = [this](Touch* touch) { tank_->drag(touch->getLocation()); };
    listener->onTouchEnded = [this](Touch*) { tank_->throwOut(leftHanded_), onFuelChanged(); };
    listener->onTouchCancelled = [this](Touch*) { tank_->putBack(), onFuelChanged(); };
    Director::getInstance()->getEventDispatcher()->addListener(listener, this);
}

void VavuveVavereScene::prepareStart()
{
    level_ = loadLevel(getLevel());
    setTotalProblems(int(level_.problems.size()));
    addFuelButtons();
}

void VavuveVavereScene::handleStart()
{
    if (level_.problems.empty()) return controlGameComplete();
    runAfter(this, 0, [this] { setProblem(); });
}

// --- A problem

void VavuveVavereScene::setProblem()
{
    controlReady();
    tank_->setAmount(0);
    hintTank_->setAmount(getTarget());
    runAfter(this, level_.problems[problem_].startAmount > 0 ? 0 : 0.15f, [this] {
        if (problem_ > 0) return showOrder();
        rocket_->arrive([this] { showOrder(); });
    });
}

void VavuveVavereScene::showOrder()
{
    display_->dropIn(getTarget(), [this] {
        if (problem_ > 0) return fillIn();
        for (auto [place, button] : fuelButtons_)
            button->comeIn({0, getContentSize().height}, 0.05f * float(place), 0.3f);
        runAfter(this, 0.5f, [this] { fillIn(); });
    });
}

void VavuveVavereScene::fillIn()
{
    int amount = level_.problems[problem_].startAmount;
    if (amount == 0) return problemStart();
    tank_->pour(amount, [this] { problemStart(); });
}

void VavuveVavereScene::problemStart()
{
    constexpr float kRising = 0.15f;
    fireButton_->comeIn({0, -2 * kFireButton.y}, 0, kRising);
    runAfter(this, kRising, [this] { open(), stageGuideForNewbie(1); });
}

void VavuveVavereScene::open()
{
    isOpen_ = true;
    onFuelChanged();
}

void VavuveVavereScene::close()
{
    isOpen_ = false;
    for (auto [place, button] : fuelButtons_) button->setClosed(true);
    tank_->putBack();
    hideHand();
}

// The first level stays below ten.
void VavuveVavereScene::onFuelChanged()
{
    if (!isOpen_) return;
    for (auto [place, button] : fuelButtons_) button->setClosed(getLevel() == 1 && tank_->getAmount() >= 9);
    stageGuideForNewbie();
}

// --- Help

void VavuveVavereScene::stageGuideForNewbie(float wait)
{
    hideHand();
    if (getLevel() <= 1 && problem_ <= 1) runAfter(hand_, wait + 0.2f, [this] { pointAt(getNextTouch()); });
}

Vec2 VavuveVavereScene::getNextTouch() const
{
    int amount = tank_->getAmount();
    if (amount == getTarget()) return fireButton_->getPosition() + kOnFireButton;
    if (amount < getTarget())
        return fuelButtons_.empty() ? getMiddle(this) : fuelButtons_.begin()->second->getPosition() + kOnFuel;
    Node* box = tank_->getTopBox(amount < 10 ? 0 : amount < 100 ? 1 : 2);
    return tank_->convertToWorldSpace(box->getPosition()) + kOnFuel;
}

void VavuveVavereScene::pointAt(Vec2 point)
{
    hand_->setPosition(point);
    hand_->setVisible(true);
    hand_->startAnimation();
}

void VavuveVavereScene::hideHand()
{
    hand_->stopAllActions();
    hand_->setVisible(false);
}

bool VavuveVavereScene::showHint()
{
    if (!isOpen_) return false;
    close();
    tank_->setVisible(false);
    hintTank_->setVisible(true);
    if (tank_->getAmount() == getTarget()) pointAt(getNextTouch());
    return true;
}

void VavuveVavereScene::hideHint()
{
    if (!hintTank_->isVisible()) return;
    hintTank_->setVisible(false);
    tank_->setVisible(true);
    runAfter(this, 0, [this] { open(); }); // the touch that ends the hint took its fuel for the child's
}

// --- An answer

void VavuveVavereScene::checkAnswer()
{
    if (tank_->getAmount() == getTarget()) return solve();
    close();
    display_->compareWith(tank_, [this] {
        controlMiss();
        tank_->blink(tank_->getAmount() > getTarget(), [this] { open(); });
    });
}

void VavuveVavereScene::solve()
{
    close();
    display_->setVisible(false);
    controlSolve();
    runAfter(this, 1.3f, [this] { goOn(); });
}

void VavuveVavereScene::goOn()
{
    fireButton_->setVisible(false);
    if (problem_ + 1 < level_.problems.size()) {
        tank_->hideNumbers();
        return rocket_->liftAway(tank_, [this] { ++problem_, setProblem(); });
    }
    tank_->setVisible(false);
    for (auto [place, button] : fuelButtons_) button->setVisible(false);
    rocket_->launch([this] { controlGameComplete(); });
}

} // namespace HalvoGameCommon::VavuveVavere
