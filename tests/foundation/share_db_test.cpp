/*
 * Checks play time and coins in a shared set of values, and a guard that returns from an abort.
 * The timer counts while the Director runs frames, which play() does one second at a time.
 */
#include "foundation/share_db.h"

#include <cstdlib>

#include "foundation/earlier/abort_guard.h"
#include "tests/foundation/device.h"

class ShareDBTest : public Device
{
protected:
    void play(int seconds)
    {
        for (int i = 0; i < seconds; ++i) Director::getInstance()->runFrame(1);
    }
    ShareDB* values = ShareDB::getInstance();
};

TEST_F(ShareDBTest, CountsPlayTimeWithinTheBudget)
{
    values->timerStart(); // without a budget nothing is counted
    play(3);
    EXPECT_EQ(values->getTimerElapsedTime(), 0);

    values->setValue("TIMER_TOTAL_TIME", "10");
    values->timerStart();
    values->timerStart();
    play(4);
    EXPECT_EQ(values->getTimerElapsedTime(), 4);
    values->timerPause();
    play(4);
    EXPECT_EQ(values->getTimerElapsedTime(), 4);

    // Adds 7 to the 4 counted so far: 11 is past the budget of 10, so the next start counts
    // nothing.
    values->setTimerElapsedTimeMath(7);
    EXPECT_TRUE(values->isTimerOver());
    values->timerStart();
    play(1);
    EXPECT_EQ(values->getTimerElapsedTime(), 11);
}

TEST_F(ShareDBTest, SpendsNoMoreCoinsThanThereAre)
{
    values->setValue("COIN_BALANCE", "5");
    EXPECT_FALSE(values->withdrawCoin(6));
    EXPECT_EQ(values->getCoinWithdraw(), 0);
    EXPECT_TRUE(values->withdrawCoin(5));
    EXPECT_EQ(values->getCoinBalance(), 0);
    EXPECT_EQ(values->getCoinWithdraw(), 5);
}

TEST(AbortGuardTest, ComesBackFromAnAbort)
{
    EXPECT_EQ(try_and_catch_abort([] {}), 0);
    EXPECT_EQ(try_and_catch_abort([] { std::abort(); }), 1);
    // The second abort shows that the guard works again after use, and the death test that it is
    // gone outside the call.
    EXPECT_EQ(try_and_catch_abort([] { std::abort(); }), 1);
    EXPECT_DEATH(std::abort(), "");
}
