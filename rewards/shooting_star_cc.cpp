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
            sparks_.emplace_back(spark);
    root_ = Node::create();
    star_ = Sprite::create("reaction/commonEffect_image_largerstar.png");
    barElement_ = Sprite::create("menu_ui/common_effect_successelement_forProgressBar.png");
    barElement_->setVisible(false);
    root_->addChild(star_);
    root_->addChild(barElement_);
    addChild(root_);
    return true;
}

void ShootingStarCC::changeEffectImageToGem()
{
    star_->setTexture("reaction/commonEffect_image_largegem.png");
}

void ShootingStarCC::launch(Vec2 target, float delay, std::function<void()> done)
{
    constexpr float kLeftmost = 412, kBelow = 20;
    constexpr int kStrongest = 8000;
    root_->setPosition(kLeftmost + float(randomInt(0, 200)), -star_->getContentSize().height / 2 - kBelow);
    target_ = target;
    time_ = -delay;
    done_ = std::move(done);
    kick_ = float(randomInt(-kStrongest, kStrongest));
    scheduleUpdate();
}

void ShootingStarCC::update(float seconds)
{
    constexpr float kLongestStep = 0.05f;
    time_ += seconds;
    if (time_ < 0) return;
    seconds = std::min(seconds, kLongestStep);
    steer(seconds);
    for (ParticleItemCC* particle : particles_) particle->update(seconds);
    emitSparks();
    if (time_ < kEnd) return;
    Ref<Node> self = this;
    auto done = std::move(done_);
    stop();
    if (done) done();
}

// A push to the side that dies away, while the target draws ever harder.
void ShootingStarCC::steer(float seconds)
{
    constexpr float kKickSeconds = 0.4f, kNear = 20, kSmall = 50;
    Vec2 place = root_->getPosition();
    if (time_ < kKickSeconds) place.x += 2 * kick_ * seconds * (kKickSeconds - time_) / kKickSeconds;
    place = place.distance(target_) < kNear ? target_ : place.lerp(target_, seconds * (10 * time_ + 5));
    root_->setPosition(place);

    float shrunk = std::clamp((time_ - kShrinkAt) / kChange, 0.f, 1.f);
    star_->setScale(1 + shrunk * (kSmall / star_->getContentSize().width - 1));
    star_->setRotation(5 * time_);
    if (time_ > kArriveAt) showArrival();
}

void ShootingStarCC::showArrival()
{
    star_->setVisible(false);
    if (!barElement_->isVisible()) playSound("UI_StarAdded.mp3");
    barElement_->setVisible(true);
    barElement_->setScale(std::min((time_ - kArriveAt) / kChange, 1.f));
}

void ShootingStarCC::emitSparks()
{
    if (sparks_.empty() || root_->getPositionY() > Director::getInstance()->getWinSize().height) return;
    while (float(particles_.size()) < time_ * particleRate) {
        auto* particle = ParticleItemCC::create(pick(sparks_));
        particle->mode = ParticleItemCC::trail;
        particle->setPosition(root_->getPosition());
        addChild(particle);
        particle->start();
        particles_.push_back(particle);
    }
}

void ShootingStarCC::stop()
{
    unscheduleUpdate();
    removeFromParent();
}
