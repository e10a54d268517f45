/*
 * Strings together the flight of a prize: an accelerating Bezier curve with random control points,
 * then a swell and a shrink on arrival.
 */
#include "rewards/counter_flight.h"

Action* createCounterFlight(Vec2 from, Vec2 counter, float seconds, float scale)
{
    constexpr float kLift = 100, kWide = 200, kNear = 100;
    constexpr float kSpeedUp = 1.5f, kSwell = 0.08f, kLarge = 1.1f, kShrink = 0.16f, kSmall = 0.4f;
    bool risesFirst = randomInt(0, 1) == 1;
    float wide = randomFloat(0, kWide), near = randomFloat(-kNear, 0);
    // Either the prize leaves straight up and comes in from the left, or it sets off sideways and
    // reaches the counter from below.
    Vec2 first = risesFirst ? Vec2(from.x, (from.y + kLift + counter.y) / 2 + wide)
                            : Vec2((from.x + counter.x) / 2 + wide, from.y + kLift);
    Vec2 second = counter + (risesFirst ? Vec2(near, 0) : Vec2(0, near));
    return act::sequence({ease::in(act::bezierTo(seconds, first, second, counter), kSpeedUp),
                          act::scaleTo(kSwell, kLarge * scale), act::scaleTo(kShrink, kSmall * scale)});
}
