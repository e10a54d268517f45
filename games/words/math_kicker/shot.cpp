#include "games/words/math_kicker/shot.h"

#include <cmath>
#include <numbers>

namespace WordKicker
{

static constexpr float kPi = std::numbers::pi_v<float>;
static constexpr float kNudgeAt = 0.3f, kKickAt = 0.9f, kArrivesAt = 1.5f;

static float getRatio(float time, float from, float to)
{
    return std::clamp((time - from) / (to - from), 0.f, 1.f);
}

static float slowDown(float ratio)
{
    return std::sin(kPi * ratio / 2);
}

static float bounce(float ratio, float times)
{
    return std::cos(kPi * ratio / 2) * std::abs(std::sin(times * kPi * ratio));
}

static void roll(BallMoment& ball, float ratio, float distance)
{
    ball.foot.x = distance * slowDown(ratio);
    ball.rotation = 360 * slowDown(ratio);
}

static void lob(BallMoment& ball, float time)
{
    float flown = getRatio(time, kKickAt, kArrivesAt);
    ball.foot.x = 1270 * slowDown(flown);
    if (time < kArrivesAt) {
        ball.foot.y = 350 * std::sin(kPi * flown);
        ball.spin = 720;
        ball.hasTrail = flown < 0.65f;
    } else if (time < kShotFadesAt) {
        ball.foot.y = 200 * bounce(getRatio(time, kArrivesAt, kShotFadesAt), 5);
        ball.spin = 180;
    }
}

static void shootStraight(BallMoment& ball, float time)
{
    float flown = getRatio(time, kKickAt, kArrivesAt);
    ball.foot = {1520 * flown, 180 * (1 - std::pow(1 - flown, 5.f))};
    ball.spin = 2000;
    ball.hasTrail = time < kShotSeconds;
}

BallMoment getBallMoment(Shot shot, float elapsed)
{
    BallMoment ball;
    ball.opacity = int(255 * (1 - getRatio(elapsed, kShotFadesAt, kShotSeconds)));
    if (shot == Shot::miss) {
        float rolled = getRatio(elapsed, kNudgeAt, 1.9f);
        roll(ball, rolled, 400);
        ball.foot.y = 100 * bounce(rolled, 4);
    } else if (shot == Shot::timeOver) {
        roll(ball, getRatio(elapsed, kNudgeAt, kShotFadesAt), 300);
    } else if (elapsed >= kKickAt) {
        shot == Shot::lob ? lob(ball, elapsed) : shootStraight(ball, elapsed);
    }
    return ball;
}

} // namespace WordKicker
