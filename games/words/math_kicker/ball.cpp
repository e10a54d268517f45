#include "games/words/math_kicker/ball.h"

#include <cmath>
#include <numbers>

#include "games/words/math_kicker/resources.h"
#include "ui/place.h"

namespace WordKicker
{

static constexpr Vec2 kSpot{-600, -363};
static constexpr float kDropHeight = 50;

bool Ball::init()
{
    setPosition(kSpot);
    addChild(shadow_ = createPicture("shadow.png"));
    shadow_->setScaleX(0.75f);
    addChild(holder_ = Node::create());
    holder_->addChild(ball_ = createPicture("ball.png"));
    ball_->setPositionY(getMiddle(ball_).y);
    return true;
}

void Ball::putOnSpot(bool drops)
{
    shadow_->setPosition({});
    ball_->setRotation(0);
    for (Sprite* sprite : {shadow_, ball_}) sprite->runAction(act::fadeIn(0.1f));
    holder_->setPosition(0, drops ? kDropHeight : 0);
    if (drops) holder_->runAction(act::moveTo(0.1f, {}));
}

void Ball::show(Shot shot, float elapsed, float delta)
{
    BallMoment moment = getBallMoment(shot, elapsed);
    if (moment.hasTrail && !trail_) addTrail(shot);
    if (!moment.hasTrail) holder_->removeChild(std::exchange(trail_, nullptr));

    Vec2 step = moment.foot - getFoot();
    float heading = -std::atan2(step.y, step.x) * 180 / std::numbers::pi_v<float>;
    holder_->setRotation(shot == Shot::lob && trail_ ? heading : 0);
    holder_->setPosition(moment.foot);
    shadow_->setPositionX(moment.foot.x);
    ball_->setRotation(moment.rotation.value_or(ball_->getRotation() + moment.spin * delta));
    for (Sprite* sprite : {shadow_, ball_, trail_})
        if (sprite) sprite->setOpacity(moment.opacity);
}

void Ball::addTrail(Shot shot)
{
    bool isInFront = shot == Shot::lob;
    std::string stem = isInFront            ? "gif/ball/a/ball_a_"
                       : shot == Shot::last ? "gif/ball/c/ball_c_"
                                            : "gif/ball/b/ball_b_";
    Vec2 tip{ball_->getContentSize().width * (isInFront ? 0.5f : 0.2f), ball_->getPositionY()};
    trail_ = place(holder_, createPicture(stem + "1.png"), tip, anchor::right, isInFront ? 0 : -1);
    trail_->runAction(animate(stem, {"1", "2", "3"}));
}

} // namespace WordKicker
