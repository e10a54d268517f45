#include "ui/play_timer_cc.h"

#include "tests/ui/screen.h"
#include "ui/earlier/vesk_display_timer.h"
#include "ui/text/vesk_label.h"

class TimerTest : public Screen
{
protected:
    static void wait(double seconds) { Clock::getInstance()->advance(seconds); }
};

TEST_F(TimerTest, PausesDontCount)
{
    auto* timer = PlayTimerCC::create();
    wait(100);
    EXPECT_EQ(timer->stop(), 0);
    timer->start();
    wait(10);
    Clock::getInstance()->setWall(0); // a child has set the clock back
    EXPECT_NEAR(timer->pause(), 10, 0.01);
    wait(5);
    EXPECT_NEAR(timer->pause(), 10, 0.01);
    timer->resume();
    wait(20);
    EXPECT_NEAR(timer->stop(), 30, 0.01);
    timer->start();
    EXPECT_EQ(timer->stop(), 0);
}

TEST_F(TimerTest, CountsDown)
{
    auto* timer = put(VeskDisplayTimer::create(), {500, 500});
    auto getText = [&] { return dynamic_cast<VeskLabel*>(timer->getChildren()[0].get())->getString(); };
    for (auto [seconds, text] : {std::pair(3725., "01:02:05"), {59.9, "00:00:59"}, {2., "00:00:02"}}) {
        timer->setTimer(seconds);
        EXPECT_EQ(getText(), text);
    }
    timer->start(0.5f);
    frames(0.6f);
    EXPECT_EQ(getText(), "00:00:01");
    timer->stop();
    frames(1);
    EXPECT_EQ(getText(), "00:00:00");
    EXPECT_EQ(timer->getCurrentTime(), 1);
}
