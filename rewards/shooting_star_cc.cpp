#include "rewards/shooting_star_cc.h"

#include <algorithm>

#include "audio/play_sound.h"
#include "rewards/particle_item_cc.h"

// Seconds of the flight
static constexpr float kShrinkAt = 0.5f, kArriveAt = 0.7f, kChange = 0.2f, kEnd = 1;

bool ShootingStarCC::init()
{
    constexpr int kSparkKinds = 7;
    if (!Node::init()) return false;
    for (int kind = 1; kind <= kSparkKinds; ++kind)
        if (auto* spark = SpriteFrame::create("reaction/common_effect_successelement0" + std::to_string(kind) + ".png"))
            sparks.emplace_back(spark);
    root = Node::create();
    star = Sprite::create("reaction/commonEffect_image_largerstar.png");
    barElement = Sprite::create("menu_ui/common_effect_successelement_forProgressBar.png");
    barElement->setVisible(false);
    root->addChild(star);
    root->addChild(barElement);
    addChild(root);
    return true;
}

void ShootingStarCC::changeEffectImageToGem()
{
    star->setTexture("reaction/commonEffect_image_largegem.png");
}

void ShootingStarCC::launch(Vec2 target, float delay, std::function<void()> done)
{
    constexpr float kLeftmost = 412, kBelow = 20;
    constexpr int kStrongest = 8000;
    root->setPosition(kLeftmost + float(randomInt(0, 200)), -star->getContentSize().height / 2 - kBelow);
    target_ = target;
    time = -delay;
    done_ = std::move(done);
    kick = float(randomInt(-kStrongest, kStrongest));
    scheduleUpdate();
}

void ShootingStarCC::update(float seconds)
{
    constexpr float kLongestStep = 0.05f;
    time += seconds;
    if (time < 0) return;
    seconds = std::min(seconds, kLongestStep);
    steer(seconds);
    for (ParticleItemCC* particle : particles) particle->update(seconds);
    emitSparks();
    if (time < kEnd) return;
    Ref<Node> self = this;
    auto done = std::move(done_);
    stop();
    if (done) done();
}

// A push to the side that dies away, while the target draws ever harder.
void ShootingStarCC::steer(float seconds)
{
    constexpr float kKickSeconds = 0.4f, kNear = 20, kSmall = 50;
    Vec2 place = root->getPosition();
    if (time < kKickSeconds) place.x += 2 * kick * seconds * (kKickSeconds - time) / kKickSeconds;
    place = place.distance(target_) < kNear ? target_ : place.lerp(target_, seconds * (10 * time + 5));
    root->setPosition(place);

    float shrunk = std::clamp((time - kShrinkAt) / kChange, 0.f, 1.f);
    star->setScale(1 + shrunk * (kSmall / star->getContentSize().width - 1));
    star->setRotation(5 * time);
    if (time > kArriveAt) showArrival();
}

void ShootingStarCC::showArrival()
{
    star->setVisible(false);
    if (!barElement->isVisible()) playSound("UI_StarAdded.mp3");
    barElement->setVisible(true);
    barElement->setScale(std::min((time - kArriveAt) / kChange, 1.f));
}

void ShootingStarCC::emitSparks()
{
    if (sparks.empty() || root->getPositionY() > Director::getInstance()->getWinSize().height) return;
    while (float(particles.size()) < time * particleRate) {
        auto* particle = ParticleItemCC::create(pick(sparks));
        particle->mode = ParticleItemCC::trail;
        particle->setPosition(root->getPosition());
        addChild(particle);
        particle->start();
        particles.push_back(particle);
    }
}

void ShootingStarCC::stop()
{
    unscheduleUpdate();
    removeFromParent();
}
