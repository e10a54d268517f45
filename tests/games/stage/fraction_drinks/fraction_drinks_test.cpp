#include "games/stage/fraction_drinks/fraction_drinks_scene.h"
#include "menus/titlebar.h"
#include "tests/gamekit/count_sounds.h"
#include "tests/gamekit/played_game.h"

namespace HalvoGameCommon::FractionDrinks
{

TEST(FractionDrinksProblem, RowsThatCannotBeServedAreLeftOut)
{
    auto draw = [](const char* type, const char* cups, const char* fractions) {
        return drawProblem({"1", "1", "1", type, "1", cups, fractions});
    };
    EXPECT_EQ(draw("multi-guests", "3", "1/2, 1/10, 34, 2/3")->cups.size(), 2u);
    EXPECT_FALSE(draw("multi-cups", "4", "1/2"));
    for (const char* fraction : {"", "1/0", "0/2", "3/2", "a/b"})
        EXPECT_FALSE(draw("single", "1", fraction)) << fraction;
}

struct FractionDrinksGame : PlayedGame {
    static const FractionDrinks_stage::CupSet& set() { return all<FractionDrinks_stage>()[0]->getCupSets()[0]; }
    void hold(float seconds)
    {
        driver->press(at(set().dispenser));
        driver->wait(seconds);
        driver->release();
        driver->wait(1.5f);
    }
};

TEST_F(FractionDrinksGame, NoDecoyCanBeFilledToWhatTheGuestWants)
{
    start("FractionDrinks", 5, 0);
    for (const SheetRow& row : readLevelRows(5))
        for (int draw = 0; draw < 100; ++draw) {
            Problem problem = drawProblem(row).value();
            ASSERT_GE(problem.cups.size(), 2u);
            Fraction wanted = problem.orders.at(0);
            for (size_t i = 1; i < problem.cups.size(); ++i)
                ASSERT_NE(problem.cups[i] * wanted.numerator % wanted.denominator, 0) << row[6];
        }
}

TEST_F(FractionDrinksGame, NoOrderComesTwiceRunning)
{
    start("FractionDrinks", 1, 0);
    for (int draw = 0; draw < 200; ++draw) {
        std::vector<Problem> problems = drawProblems(1 + draw % 5);
        EXPECT_GE(problems.size(), 4u);
        EXPECT_EQ(std::ranges::adjacent_find(problems, {}, &Problem::orders), problems.end());
    }
}

TEST_F(FractionDrinksGame, TheCupHoldsWholePartsOnly)
{
    const struct {
        float held;
        int parts;
    } cases[] = {{0.03f, 0}, {0.5f, 1}, {1.5f, 1}, {2, 2}, {9, 4}};
    start("FractionDrinks", 2, 2);
    for (auto [held, parts] : cases) {
        hold(held);
        EXPECT_EQ(set().cup->getFilledCount(), parts) << held;
        EXPECT_TRUE(set().cup->isIdle());
        EXPECT_EQ(set().check->isButtonEnabled(), parts > 0);
        driver->tap(at(set().reset));
    }
}

TEST_F(FractionDrinksGame, SlidingOffTheButtonOrLeavingTheAppStopsTheStream)
{
    start("FractionDrinks", 2, 2);
    driver->press(at(set().dispenser));
    driver->wait(0.5f);
    driver->moveTo({10, 10});
    driver->wait(3);
    EXPECT_EQ(set().cup->getFilledCount(), 1);
    driver->moveTo(at(set().dispenser));
    driver->wait(0.5f);
    driver->background();
    driver->foreground();
    driver->wait(4);
    EXPECT_EQ(set().cup->getFilledCount(), 2);
}

TEST_F(FractionDrinksGame, AWrongCupComesBackEmpty)
{
    start("FractionDrinks", 3, 2);
    Vec2 home = at(set().cup);
    hold(set().guest->fraction.numerator == 1 ? 2 : 0.5f);
    driver->tap(at(set().check));
    driver->wait(1.2f);
    EXPECT_EQ(misses(), 1);
    EXPECT_FALSE(set().dispenser->isButtonEnabled());
    driver->wait(3);
    EXPECT_LT(at(set().cup).distance(home), 1);
    EXPECT_EQ(set().cup->getFilledCount(), 0);
    EXPECT_TRUE(set().dispenser->isButtonEnabled());
    auto* help = AppController::getInstance()->titlebar->getChildByName<Widget>("hint");
    EXPECT_FALSE(help->isTouchEnabled()) << "it has none to give";
}

TEST_F(FractionDrinksGame, LeavingWhileItPoursLeavesNoSoundBehind)
{
    auto leave = [this] {
        driver->goHome();
        driver->wait(15);
        return countSounds();
    };
    start("FractionDrinks", 2, 2);
    int atHome = leave();
    driver->startGame("FractionDrinks", 2);
    driver->wait(2);
    driver->press(at(set().dispenser));
    driver->wait(1.2f);
    ASSERT_FALSE(set().cup->isIdle());
    EXPECT_EQ(leave(), atHome);
}

TEST_F(FractionDrinksGame, TheDevelopersPanelTunesTheRunningStage)
{
    launch({.debug = true});
    driver->startGame("FractionDrinks", 2);
    driver->wait(2);
    driver->tap("D");
    Vec2 longerStartDelay = driver->getPointOf("startDelay\n0.1") + Vec2(150, 0);
    for (int i = 0; i < 6; ++i) driver->tap(longerStartDelay);
    driver->see("startDelay\n0.7");
    hold(0.5f);
    EXPECT_EQ(set().cup->getFilledCount(), 0);
}

} // namespace HalvoGameCommon::FractionDrinks
