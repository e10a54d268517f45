/*
 * Turns a clock's hands to a time, with and without an interruption, and compares their angles at
 * rest.
 */
#include "gamekit/figures/clock_face.h"

#include "tests/ui/screen.h"

using namespace HalvoGameCommon;
using ClockFaceTest = Screen;

TEST_F(ClockFaceTest, HandsComeToRestOnTheTime)
{
    auto* clock = put(ClockFace::create({picture(400, 400), picture(10, 200), picture(10, 300)}), {500, 500});
    Node *hour = clock->getChildByName("hourHand"), *minute = clock->getChildByName("minuteHand");
    EXPECT_EQ(clock->convertToWorldSpace(hour->getPosition()), Vec2(500, 500));

    int arrivals = 0;
    clock->turnTo(3, 45, 2, [&] { ++arrivals; });
    frames(2.2f);
    // At 3:45 the hour hand stands at 3 * 30 + 45 / 2 degrees. The minute hand counts whole turns:
    // 3 * 360 + 45 * 6.
    EXPECT_FLOAT_EQ(hour->getRotation(), 112.5f);
    EXPECT_FLOAT_EQ(minute->getRotation(), 1350);

    clock->turnTo(9, 0, 2, [&] { ++arrivals; });
    frames(1);
    // Setting the time stops the running turn, whose callback then doesn't come.
    clock->setTime(3, 30);
    frames(2);
    EXPECT_EQ(Vec2(hour->getRotation(), minute->getRotation()), Vec2(105, 180));
    EXPECT_EQ(arrivals, 1);
}
