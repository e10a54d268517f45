#include "app/success_flight.h"

#include <cmath>

#include "audio/play_sound.h"

static constexpr float kFlight = 0.7f, kArrival = 0.8f, kShrinking = 0.3f, kEnd = 1.5f;

static int randomX()
{
    return randomInt(0, int(Director::getInstance()->getWinSize().width));
}

SuccessFlight* SuccessFlight::create(const Look& look, int sparks, Vec2 target, ProgressIndicatorCC* progress)
{
    return make<SuccessFlight>(look, sparks, target, progress);
}

bool SuccessFlight::init(const Look& look, int sparks, Vec2 target, ProgressIndicatorCC* progress)
{
    constexpr float kBelow = -100;
    if (!Node::init()) return false;
    progress_ = progress;
    star_ = Sprite::create(look.star);
    star_->setScale(look.scale);
    star_->setPosition(float(randomX()), kBelow);
    addChild(star_);
    if (!look.flash.empty()) {
        flash_ = Sprite::create(look.flash);
        flash_->setScale(0);
        addChild(flash_);
    }
    for (int i = 0; i < sparks; ++i)
        addSpark(look.sparks + std::to_string(i % look.sparkKinds + 1) + look.sparkEnding,
                 float(i) / float(sparks) * kArrival);
    fly(target, look.spins);
    runAction(act::sequence({act::delay(kEnd), act::call([this] { progress_->update(); }), act::removeSelf()}));
    return true;
}

void SuccessFlight::fly(Vec2 target, bool spins)
{
    constexpr float kDetour = 500, kTurn = 216;
    constexpr int kTries = 20, kLowest = 700; // a narrow screen has no room for a detour
    int height = int(Director::getInstance()->getWinSize().height);
    Vec2 detour;
    for (int i = 0; i < kTries; ++i) {
        detour = Vec2(float(randomX()), float(randomInt(kLowest, height)));
        if (std::abs(detour.x - star_->getPositionX()) > kDetour) break;
    }
    star_->runAction(act::bezierTo(kFlight, detour, detour, target));
    if (spins) star_->runAction(act::rotateBy(kFlight, kTurn));
    star_->runAction(act::sequence(
        {act::delay(kArrival - kShrinking), act::scaleTo(kShrinking, 0), act::call([this] { arrive(); })}));
}

void SuccessFlight::arrive()
{
    constexpr float kFlash = 0.3f;
    if (flash_) {
        flash_->setPosition(star_->getPosition());
        flash_->runAction(act::sequence({act::scaleTo(kFlash, 1), act::fadeOut(kFlash)}));
        playSound("UI_StarAdded.mp3");
    }
    progress_->onSolveAnimationCallback();
}

void SuccessFlight::addSpark(const std::string& picture, float delay)
{
    auto* spark = Sprite::create(picture);
    spark->setVisible(false);
    addChild(spark);
    spark->runAction(act::sequence({
        act::delay(delay),
        act::call([this, spark] {
            spark->setPosition(star_->getPosition() + Vec2(float(randomInt(-100, 100)), float(randomInt(-100, 0))));
        }),
        act::show(),
        act::moveBy(0.4f, {float(randomInt(-400, 400)), float(randomInt(-800, -600))}),
    }));
    spark->runAction(act::sequence({act::delay(delay + 0.3f), act::scaleTo(0.1f, 0)}));
}
