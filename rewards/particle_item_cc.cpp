#include "rewards/particle_item_cc.h"

#include <algorithm>

bool ParticleItemCC::init(SpriteFrame* frame)
{
    if (!Node::init()) return false;
    image = Sprite::create(frame);
    image->setVisible(false);
    addChild(image);
    return true;
}

void ParticleItemCC::start()
{
    image->setVisible(true);
    reset();
}

void ParticleItemCC::reset()
{
    if (mode == fountain) {
        velocity = Vec2(float(randomInt(-1000, 1000)), float(5400 - randomInt(0, 800)));
        setPosition(float(randomInt(624, 1424)), 0);
        return;
    }
    constexpr float kMostSecondsAgo = 0.3f;
    velocity = Vec2(float(randomInt(-1000, 1000)), float(-randomInt(0, 800)));
    Vec2 way(velocity.x * randomFloat(0, kMostSecondsAgo), velocity.y * randomFloat(0, kMostSecondsAgo));
    setPosition(getPosition() - way);
}

void ParticleItemCC::update(float seconds)
{
    constexpr float kFadePerSecond = 0.8f, kFarBelow = -1000;
    if (stopped) return;
    velocity.y -= (mode == trail ? 4000.f : 10000.f) * seconds;
    setPosition(getPosition() + velocity * seconds);
    if (mode == trail) {
        alpha = std::max(0.f, alpha - kFadePerSecond * seconds);
        image->setOpacity(int(alpha * 255));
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
    if (stopped) return;
    stopped = true;
    image->removeFromParent();
}

void ParticleItemCC::disappear()
{
    if (!stopped) image->runAction(act::fadeOut(1));
}
