#include "games/words/math_kicker/bird_goalkeeper.h"

#include "games/words/math_kicker/resources.h"
#include "ui/place.h"

namespace WordKicker
{

static constexpr Vec2 kGoalLine{228, -372}, kKeeperFeet{0, -25}, kFlight{2560, 0};
static constexpr float kEyesReach = 15;
static constexpr int kFrames = 1; // their action's tag
static const std::string kResting = "gif/goalkeeper/5/goalkeeper_5_", kSpeaking = "gif/goalkeeper/6/goalkeeper_6_",
                         kWatching = "gif/goalkeeper/7_1/goalkeeper_7_",
                         kFeather = "gif/goalkeeper/feather/goalkeeper_feather_";

bool BirdGoalkeeper::init()
{
    setPosition(kGoalLine);
    addChild(shadow_ = createPicture("shadow.png"));
    feather_ = place(this, createPicture(kFeather + "1.png"), kKeeperFeet, anchor::bottom);
    addChild(body_ = createPicture(kResting + "1-4-7-9.png"));
    eyes_ = place(body_, createPicture(kWatching + "eyes.png"), {getMiddle(body_).x, 0}, anchor::bottom);
    startNewProblem();
    return true;
}

void BirdGoalkeeper::startNewProblem()
{
    shadow_->stopAllActions();
    shadow_->setPosition({});
    body_->stopAllActions();
    body_->setPosition(kKeeperFeet + Vec2(0, getMiddle(body_).x));
    body_->setRotation(0);
    mood_ = Mood::none;
    idle();
}

void BirdGoalkeeper::setMood(Mood mood)
{
    if (std::exchange(mood_, mood) == mood) return;
    feather_->setVisible(false);
    eyes_->setVisible(mood == Mood::watching);

    const std::string rest = "1-4-7-9", open = "4-6-8-10", shut = "5-7-9";
    Action* frames = mood == Mood::idle ? animate(kResting, {rest, "2", "3", rest, "5-8", "6", rest, "5-8", rest})
                     : mood == Mood::speaking
                         ? animate(kSpeaking, {"1-11", "2", "3", open, shut, open, shut, open, shut, open})
                         : animate(kWatching, {"1-5", "2", "3", "4", "1-5"});
    body_->stopActionByTag(kFrames);
    body_->runAction(frames)->setTag(kFrames);
}

void BirdGoalkeeper::setEyesTarget(Vec2 worldPoint, bool onlySideways)
{
    Vec2 look = body_->convertToNodeSpace(worldPoint).normalized() * kEyesReach;
    eyes_->setPosition(getMiddle(body_).x + look.x, onlySideways ? 0 : look.y);
}

void BirdGoalkeeper::loseFeather()
{
    feather_->setVisible(true);
    feather_->runAction(act::sequence({animate(kFeather, {"1", "2", "3"}, 1), act::hide()}));
}

void BirdGoalkeeper::doJump()
{
    body_->runAction(act::jumpBy(0.3f, {}, 50, 1));
}

void BirdGoalkeeper::doFly()
{
    body_->runAction(act::spawn({act::jumpBy(2, kFlight, 1200, 1), act::rotateBy(2, 1440)}));
    shadow_->runAction(act::moveBy(2, kFlight));
}

} // namespace WordKicker
