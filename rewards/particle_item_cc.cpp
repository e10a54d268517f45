#include "rewards/particle_item_cc.h"

#include <algorithm>

bool ParticleItemCC::init(SpriteFrame* frame)
{
    if (!Node::init()) return false;
    image_ = Sprite::create(frame);
    image_->setVisible(false);
    addChild(image_);
    return true;
}

void ParticleItemCC::start()
{
    image_->setVisible(true);
    reset();
}

void ParticleItemCC::reset()
{
    if (mode == fountain) {
        velocity_ = Vec2(float(randomInt(-1000, 1000)), float(5400 - randomInt(0, 800)));
        setPosition(float(randomInt(624, 1424)), 0);
        return;
    }
    constexpr float kMostSecondsAgo = 0.3f;
    velocity_ = Vec2(float(randomInt(-1000, 1000)), float(-randomInt(0, 800)));
    Vec2 way(velocity_.x * randomFloat(0, kMostSecondsAgo), velocity_.y * randomFloat(0, kMostSecondsAgo));
    setPosition(getPosition() - way);
}

void ParticleItemCC::update(float seconds)
{
    constexpr float kFadePerSecond = 0.8f, kFarBelow = -1000;
    if (stopped_) return;
    velocity_.y -= (mode == trail ? 4000.f : 10000.f) * seconds;
    setPosition(getPosition() + velocity_ * seconds);
    if (mode == trail) {
        alpha_ = std::max(0.f, alpha_ - kFadePerSecond * seconds);
        image_->setOpacity(int(alpha_ * 255));
        if (getPositionY() < kFarBelow) stop();
    } else if (getPositionY() < 0) {
        if (randomInt(0, 10) == 0)
            stop();
        else
            reset();
    }
}

void ParticleItemCC::stop()
{
    if (stopped_) return;
    stopped_ = true;
    image_->removeFromParent();
}

void ParticleItemCC::disappear()
{
    if (!stopped_) image_->runAction(act::fadeOut(1));
}
