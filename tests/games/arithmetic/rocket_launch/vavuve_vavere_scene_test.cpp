#include "games/arithmetic/rocket_launch/vavuve_vavere_scene.h"

#include "games/arithmetic/rocket_launch/fuel_tank.h"
#include "tests/gamekit/played_game.h"

using namespace HalvoGameCommon::VavuveVavere;

class RocketTest : public PlayedGame
{
protected:
    static constexpr float kUntilOpen = 9;

    static VavuveVavereScene* game() { return all<VavuveVavereScene>().at(0); }
    static FuelTank* tank() { return all<FuelTank>().at(0); } // the one that shows
    void press(const std::string& button, int times = 1)
    {
        for (int i = 0; i < times; ++i) driver->tap(at(named(button)));
        driver->wait(0.4f);
    }
};

TEST_F(RocketTest, ATenthBoxTurnsIntoOneOfTheNextPlace)
{
    start("VavuveVavere", 8, kUntilOpen);
    for (auto [before, button, after] : {std::tuple{9, "fuel1", 10},
                                         {399, "fuel1", 400},
                                         {95, "fuel10", 105},
                                         {995, "fuel10", 995},
                                         {999, "fuel1", 999},
                                         {900, "fuel100", 900}}) {
        tank()->setAmount(before);
        press(button);
        EXPECT_EQ(tank()->getAmount(), after) << before;
        for (size_t place = 0; place < kPlaces; ++place) {
            auto numbers = Finger::findAll<Label>(tank()->getNumberBox(place));
            int shown = numbers.empty() ? 0 : std::stoi(numbers[0]->getString());
            EXPECT_EQ(shown, getDigit(after, place) * kPlaceValues[place]) << before;
        }
    }
}

TEST_F(RocketTest, ANewcomerWhoOverfillsTheTankIsLedToTheLaunch)
{
    start("VavuveVavere", 1, kUntilOpen);
    press("fuel1", 12);
    EXPECT_EQ(tank()->getAmount(), 9);
    for (int touches = 0; touches < 9 && game()->isOpen(); ++touches) {
        driver->tap(driver->see("#tutorialHand")->getPosition());
        driver->wait(0.4f);
    }
    EXPECT_TRUE(state().problemStates[0]->solved);
    EXPECT_EQ(misses(), 0);
}

TEST_F(RocketTest, AWrongAmountIsAddedUpAndStaysAndTheHintShowsTheRightOne)
{
    start("VavuveVavere", 8, kUntilOpen);
    tank()->setAmount(42);
    press("fire");
    EXPECT_EQ(dynamic_cast<Label*>(named("loaded"))->getString(), "40");
    AppController::getInstance()->showHint();
    AppController::getInstance()->hideHint();
    press("fire");
    driver->wait(4);
    EXPECT_EQ(misses(), 1) << "a hint opens nothing that is closed";

    AppController::getInstance()->showHint();
    EXPECT_EQ(tank()->getAmount(), game()->getTarget());
    AppController::getInstance()->hideHint();
    press("fire"); // in the same frame, like the touch that ends the hint
    driver->wait(4);
    EXPECT_EQ(misses(), 1);
    EXPECT_EQ(tank()->getAmount(), 42);
}

TEST_F(RocketTest, FuelButtonsAreGreyAsLongAsTheyAddNothing)
{
    auto expectGreyUntilOpen = [this] {
        EXPECT_TRUE(named("nodeDisableButton"));
        while (!game()->isOpen()) driver->wait(0.1f);
        EXPECT_FALSE(named("nodeDisableButton"));
    };
    start("VavuveVavere", 1, 0);
    driver->see("#fuel1");
    expectGreyUntilOpen();
    press("fuel1");
    press("fire");
    expectGreyUntilOpen();
}

TEST_F(RocketTest, AnInterruptedDragTakesNothingOutAndTheNextOneDoes)
{
    start("VavuveVavere", 5, kUntilOpen);
    press("fuel10", 3);
    Vec2 box = at(tank()->getTopBox(1)), away = box + Vec2(300, 300);
    interruptDrag(box, away);
    EXPECT_EQ(tank()->getAmount(), 30);
    driver->drag(box, away);
    EXPECT_EQ(tank()->getAmount(), 20);
}
