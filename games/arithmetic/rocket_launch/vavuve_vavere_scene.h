#pragma once

#include <map>

#include "gamekit/halvo_game_scene.h"
#include "games/arithmetic/rocket_launch/fuel_orders.h"

namespace HalvoGameCommon
{
class ClickHand;
}

namespace HalvoGameCommon::VavuveVavere
{

class Display;
class FuelTank;
class Rocket;
class RocketButton;

// Rocket Launch: a rocket wants just so much fuel. The child adds ones, tens and hundreds, pulls out what is too much,
// and fires.
class VavuveVavereScene : public HalvoGameScene
{
public:
    bool init() override;
    void prepareStart() override;
    void handleStart() override;
    bool showHint() override;
    void hideHint() override;

    const Level& getOrders() const { return level_; }
    int getTarget() const { return level_.problems[problem_].targetAmount; }
    const FuelTank* getTank() const { return tank_; }
    bool isOpen() const { return isOpen_; }

private:
    void addButton(RocketButton* button, Vec2 fromTheMiddle, std::function<void()> pressed);
    void addFuelButtons();
    void listenToTheTank();

    void setProblem();
    void showOrder();
    void fillIn();
    void problemStart();
    void open();
    void close();

    void onFuelChanged();
    void stageGuideForNewbie(float wait = 0);
    Vec2 getNextTouch() const;
    void pointAt(Vec2 point);
    void hideHand();

    void checkAnswer();
    void solve();
    void goOn();

    Level level_;
    size_t problem_ = 0;
    bool isOpen_ = false, leftHanded_ = false;

    Rocket* rocket_ = nullptr;
    FuelTank *tank_ = nullptr, *hintTank_ = nullptr;
    Display* display_ = nullptr;
    RocketButton* fireButton_ = nullptr;
    std::map<size_t, RocketButton*> fuelButtons_; // by place
    ClickHand* hand_ = nullptr;
};

} // namespace HalvoGameCommon::VavuveVavere
