#include "games/words/math_kicker/bird_kicker.h"

#include "games/words/math_kicker/resources.h"
#include "ui/place.h"

namespace WordKicker
{

static constexpr Vec2 kPlace{-830, -372}, kFeet{0, -25};
static const std::string kIdle = "gif/kicker/1/kicker_1_", kGoodKick = "gif/kicker/2/kicker_2_",
                         kBadKick = "gif/kicker/3/kicker_3_";

static Action* createIdling()
{
    return animate(kIdle, {"1-7", "2", "3", "4", "5", "6", "1-7"});
}

bool BirdKicker::init()
{
    setPosition(kPlace);
    addChild(createPicture("shadow.png"));
    bird_ = place(this, createPicture(kIdle + "1-7.png"), kFeet, anchor::bottom);
    idle();
    return true;
}

void BirdKicker::startNewProblem()
{
    isIdle_ = false;
    idle();
}

void BirdKicker::idle()
{
    if (std::exchange(isIdle_, true)) return;
    bird_->stopAllActions();
    bird_->runAction(createIdling());
}

void BirdKicker::kickWell()
{
    play(animate(kGoodKick, {"1-4", "2", "3", "4", "5", "6", "7", "8", "9", "10"}, 1), [] {
        return animate(kGoodKick, {"1-4", "2", "3", "2"});
    });
}

void BirdKicker::kickBadly()
{
    play(animate(kBadKick, {"1-5", "2", "3", "4", "1-5"}, 1), createIdling);
}

void BirdKicker::play(Action* once, std::function<Action*()> loop)
{
    isIdle_ = false;
    bird_->stopAllActions();
    bird_->runAction(act::sequence({once, act::call([this, loop] { bird_->runAction(loop()); })}));
}

} // namespace WordKicker
