/*
 * Shows the title bar in its different states and checks its counters, gauge, badge and buttons.
 * The fixture puts a new bar into a scene of its own and counts how often its back button was
 * used. The values come from the signed-in child and from shared managers, so a test sets them
 * before the bar is made or has the bar draw again afterwards.
 */
#include "menus/bars/title_bar2.h"

#include "aipractice/ai_practice_manager.h"
#include "menus/mode_selection_scene3.h"
#include "parents/lock_screen_timer.h"
#include "tests/menus/running_app.h"
#include "thinking/thinking_manager.h"
#include "ui/place.h"
#include "ui/text/digit_row.h"

class TitleBar2Test : public RunningApp
{
protected:
    TitleBar2* show(TitleBar2::State state)
    {
        auto* bar = TitleBar2::create();
        bar->drawWithState(state, [this] { ++backs; });
        Director::getInstance()->replaceScene(createSceneWith(bar, "bar"));
        driver->wait(0.1f);
        return bar;
    }
    std::string read(const std::string& counter)
    {
        // The cast is unchecked: the named node has to be a DigitRow.
        return static_cast<DigitRow*>(driver->see(counter, 0))->getString();
    }

    int backs = 0;
};

TEST_F(TitleBar2Test, EveryStateLeadsBack)
{
    for (int state = 0; state <= TitleBar2::MyInfo; ++state) {
        show(TitleBar2::State(state));
        driver->tap("#back");
        // The count isn't reset between the states, so it grows by one with each bar.
        EXPECT_EQ(backs, state + 1);
    }
}

TEST_F(TitleBar2Test, TheBackKeyClosesTheGateOverTheMainMenu)
{
    child().dailyInfo.dailyLevel = 1;
    open(ModeSelectionScene3::createScene);
    driver->tap("#parents");
    driver->wait(0.5f);
    EXPECT_TRUE(sees("#askedKey"));
    // The key may close only the gate: the menu below has to stay the running scene.
    driver->pressBack();
    driver->gone("#askedKey", 1);
    EXPECT_EQ(getScene(), "ModeSelectionScene3");
}

TEST_F(TitleBar2Test, CountsWhatWasEarnedOnAllDevices)
{
    TitleBar2* bar = show(TitleBar2::FreeChoice);
    child().numStars = 1200;
    child().numStarsOthers = 34;
    child().numKeysOthers = 5;
    // The numbers were changed after the bar was made, so it has to draw them again: 1200 + 34
    // stars, and 5 keys that all come from other devices.
    bar->drawCounter();
    EXPECT_EQ(read("#stars"), "1234");
    EXPECT_EQ(read("#keys"), "5");
    EXPECT_EQ(bar->getStarWorldPosition(), Vec2(2048 - 435, 1536 - 165 + 84.5f));
}

TEST_F(TitleBar2Test, TheStarsOfAPracticeArrive)
{
    child().numStars = 40;
    // Of the 40 stars 15 are new, so the counter first shows 40 - 15 = 25 and reaches 40 when they
    // arrive.
    AIPracticeManager::getInstance()->playInfo.starsEarned = 15;
    TitleBar2* bar = show(TitleBar2::AIPractice);
    // The manager forgets the 15 here, so the bar must have taken them over when it was made.
    AIPracticeManager::getInstance()->reset();
    EXPECT_FALSE(sees("#stars"));
    bar->starShowDown();
    driver->wait(0.3f);
    EXPECT_EQ(read("#stars"), "25");
    bar->enterStar();
    driver->wait(0.3f);
    EXPECT_EQ(read("#stars"), "40");
    driver->gone("#stars", 1);
}

TEST_F(TitleBar2Test, TheGaugeHasAStepForFourGames)
{
    TitleBar2* bar = show(TitleBar2::BrainPower);
    auto* thinking = ThinkingManager::getInstance();
    // A step stands for four games and five steps empty the gauge: 19 games give 4 steps, 20 give
    // none, and 24 give 6 - 5 = 1.
    for (auto [games, steps] : {std::pair{3, 0}, {4, 1}, {19, 4}, {20, 0}, {24, 1}}) {
        // Adds only the difference, since the shared manager keeps its count from the pass before.
        thinking->addNumThinkingGauge(games - thinking->getNumThinkingGauge());
        bar->drawThinkingGauge();
        EXPECT_EQ(driver->see("#gauge")->getChildrenCount(), steps) << games;
    }
}

TEST_F(TitleBar2Test, ThePlayTimeComesBeforeTheSchoolsBadge)
{
    signIn("school");
    show(TitleBar2::MainMenu);
    EXPECT_TRUE(sees("SCHOOL") && sees("TEACHERS"));
    LockScreenTimer::getInstance()->setOptionType(LockScreenTimer::LockScreenOptionType::fifteenMinutes);
    // A second bar is made after the time limit was set. It shows the remaining time in place of
    // the school.
    show(TitleBar2::MainMenu);
    EXPECT_TRUE(sees("15:00"));
    EXPECT_FALSE(sees("SCHOOL"));
}

TEST_F(TitleBar2Test, WorksOnAfterMyInfoWasRefused)
{
    show(TitleBar2::MainMenu);
    driver->tap("#myInfo");
    driver->wait(1);
    driver->tap("OK");
    driver->wait(1);
    // Once the message is closed, the bar has to take touches again.
    driver->tap("#back");
    EXPECT_EQ(backs, 1);
}

TEST_F(TitleBar2Test, MyInfoCanBeGivenUpWhenTheServerIsSilent)
{
    show(TitleBar2::MainMenu);
    setSilent(true);
    driver->tap("#myInfo");
    driver->wait(3);
    driver->tap("#cancel");
    // The server answers again only after the wait was cancelled, and the bar must still lead
    // back.
    setSilent(false);
    driver->wait(1);
    driver->tap("#back");
    EXPECT_EQ(backs, 1);
}
