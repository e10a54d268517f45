#include "parents/lock_screen_timer.h"

#include "menus/mode_selection_scene3.h"
#include "tests/menus/running_app.h"
#include "ui/place.h"

class LockScreenTimerTest : public RunningApp
{
protected:
    LockScreenTimerTest() { timer->setOptionType(LockScreenTimer::LockScreenOptionType::tenMinutes); }

    // As after a restart with so many seconds left, in the main menu.
    void playWith(int seconds)
    {
        store->setInt("LOCKSCREEN_PLAYING_TIMER", seconds);
        timer->start();
        open(ModeSelectionScene3::createScene);
    }
    void rest()
    {
        playWith(5);
        driver->see("#restScreen", 3);
        driver->wait(0.5f);
    }

    LockScreenTimer* timer = LockScreenTimer::getInstance();
};

TEST_F(LockScreenTimerTest, CountsOnlyWhileTheChildPlays)
{
    driver->wait(5);
    EXPECT_EQ(timer->getPlayingTimerToString(), "10:00");
    playWith(600);
    driver->see("09:50", 8);
    driver->background();
    driver->wait(60);
    driver->foreground();
    driver->see("09:48", 3);
}

TEST_F(LockScreenTimerTest, ABreakOutlastsARestartAndBringsTheAllowanceBack)
{
    driver->setDate("2039-01-03 09:00"); // seconds since 1970 need more than 31 bits
    driver->wait(1);
    rest();
    driver->wait(30);
    timer->start();
    goHome();
    driver->see("00:55", 5);
    driver->gone("#restScreen", 56);
    driver->wait(1);
    EXPECT_FALSE(LockScreenTimer::checkBreakTime());
    EXPECT_EQ(timer->getPlayingTimerToString(), "10:00");
    EXPECT_EQ(getScene(), "TitleScene3");
}

TEST_F(LockScreenTimerTest, ADamagedSettingLocksNobodyOut)
{
    store->setInt("LOCKSCREEN_OPTION", 9);
    playWith(0);
    driver->wait(5);
    EXPECT_FALSE(LockScreenTimer::checkBreakTime());
}

TEST_F(LockScreenTimerTest, WaitsForGamesAndParents)
{
    playWith(10);
    app->startGame("Counting", 1);
    driver->wait(15);
    EXPECT_TRUE(app->getIsInGame() && LockScreenTimer::checkBreakTime());
    app->handleGameQuit();
    driver->see("01:30", 2);

    timer->setOptionType(timer->option);
    playWith(10);
    open([] { return createSceneWith(Node::create(), "UserProfileScene2"); });
    driver->wait(15);
    EXPECT_EQ(getScene(), "UserProfileScene2");
}

TEST_F(LockScreenTimerTest, OkLeadsOnlyToTheGate)
{
    rest();
    driver->tap("OK");
    driver->wait(1);
    driver->tap("#close");
    driver->see("#restScreen", 2);
}

TEST_F(LockScreenTimerTest, ANewDayEndsTheBreak)
{
    for (auto [date, notice] : {std::pair{"2026-03-03 00:40", false}, {"2026-03-04 00:10", true}}) {
        rest();
        driver->setDate(date);
        driver->wait(2);
        EXPECT_FALSE(sees("#restScreen")) << date;
        EXPECT_EQ(sees("#timerResetNotice"), notice) << date;
        EXPECT_EQ(timer->getPlayingTimerToString(), "10:00");
    }
    driver->tap("OK");
    driver->gone("#timerResetNotice", 1);
    EXPECT_FALSE(timer->checkHaveToTimerResetPopup());
}

TEST_F(LockScreenTimerTest, AClockThatIsSetBackMakesNoBreakLonger)
{
    for (auto [date, restarts] : {std::pair{"2026-03-02 04:00", false}, {"2026-03-02 01:00", true}}) {
        rest();
        driver->setDate(date);
        if (restarts) {
            timer->start();
            goHome();
        }
        driver->wait(2);
        EXPECT_FALSE(LockScreenTimer::checkBreakTime() || sees("#restScreen")) << date;
        EXPECT_EQ(timer->getPlayingTimerToString(), "10:00");
    }
}

TEST_F(LockScreenTimerTest, ABreakThatEndsElsewhereDoesntLeadHome)
{
    rest();
    open([] { return createSceneWith(Node::create(), "ParentsScene4"); });
    driver->wait(95);
    EXPECT_FALSE(LockScreenTimer::checkBreakTime());
    EXPECT_EQ(getScene(), "ParentsScene4");
}
