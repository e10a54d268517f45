/*
 * Draws a burst of rays that shoot out, slow down and vanish, and shakes the scene under a red
 * flash for a miss. The static fire adds a burst to the running scene and starts it; from then on
 * update redraws the rays from speed and radius until the speed falls below zero, when the node
 * removes itself.
 */
#include "gamekit/earlier/fireworks_effect.h"

#include <algorithm>

#include "engine/services/random.h"

bool FireworksEffect::init()
{
    rays_ = DrawNode::create();
    addChild(rays_);
    return true;
}

// --- A burst

void FireworksEffect::preset(int type)
{
    static constexpr std::pair<Color, Color> kColors[] = {{{255, 255, 255}, {142, 63, 152}},
                                                          {{255, 187, 31}, {241, 86, 68}},
                                                          {{0, 162, 202}, {61, 99, 175}},
                                                          {{214, 224, 59}, {43, 179, 75}}};
    // A multiple of four keeps the burst symmetrical about both axes.
    rayCount_ = 4 * randomInt(3, 5);
    startSpeed_ = float(randomInt(1800, 2800));
    // Braking at about twice the start speed per second ends the burst after about half a second,
    // a quarter of the start speed away: 2000 reaches about 500.
    acceleration_ = -startSpeed_ * randomFloat(1.9f, 2.1f);
    // Any other type leaves the colours as they were.
    if (type >= 0 && type < int(std::size(kColors))) std::tie(startColor_, endColor_) = kColors[type];
}

void FireworksEffect::start()
{
    preset(randomInt(0, 3));
    radius_ = 0;
    speed_ = startSpeed_;
    scheduleUpdate();
}

void FireworksEffect::stop()
{
    rays_->clear();
    unscheduleUpdate();
}

static Color mix(Color from, Color to, float share)
{
    auto between = [share](int a, int b) { return int(float(a) + float(b - a) * share); };
    return {between(from.r, to.r), between(from.g, to.g), between(from.b, to.b)};
}

void FireworksEffect::update(float seconds)
{
    constexpr float kHalfWidth = 6, kLongest = 70;
    rays_->clear();
    speed_ += acceleration_ * seconds;
    if (speed_ < 0) {
        // Returns straight after the removal, since the parent may hold the last reference to this
        // node.
        stop();
        return removeFromParent();
    }
    radius_ += speed_ * seconds;
    // They turn to the second colour in the slower half.
    Color color = mix(endColor_, startColor_, std::min(2 * speed_ / startSpeed_, 1.f));
    // The tail trails the tip by a tenth of the speed, 70 at most: 30 at speed 300. It never
    // passes behind the centre.
    float tail = std::max(radius_ - std::min(0.1f * speed_, kLongest), 0.f);
    for (int i = 0; i < rayCount_; ++i) {
        float angle = 2 * kPi * float(i) / float(rayCount_);
        Vec2 direction(std::cos(angle), std::sin(angle));
        rays_->drawSegment(direction * tail, direction * radius_, kHalfWidth, color);
    }
}

// --- Over the running scene

void FireworksEffect::fire(Vec2 place)
{
    auto* burst = create();
    burst->setPosition(place);
    Director::getInstance()->getRunningScene()->addChild(burst);
    burst->start();
}

void FireworksEffect::fire()
{
    constexpr float kBorder = 200;
    Size window = Director::getInstance()->getWinSize();
    float middle = window.width / 2;
    for (auto [left, right] : {std::pair(kBorder, middle), std::pair(middle, window.width - kBorder)})
        fire({randomFloat(left, right), randomFloat(window.height / 2, window.height - kBorder)});
}

void FireworksEffect::miss()
{
    constexpr float kShake = 50;
    constexpr Color kRed{255, 0, 0, 64};
    Scene* scene = Director::getInstance()->getRunningScene();
    Size window = Director::getInstance()->getWinSize();
    // Wider than the window by the shake on both sides, so that no bare edge shows while the scene
    // moves.
    Ref<Node> flash = ColorLayer::create(kRed, {window.width + 2 * kShake, window.height});
    flash->setPosition(-kShake, 0);
    scene->addChild(flash);
    // The moves of 50, -100 and 50 add up to zero and leave the scene where it was. The captured
    // Ref keeps the flash alive until it is removed.
    scene->runAction(act::sequence(
        {ease::out(act::moveBy(0.06f, {kShake, 0}), 2), ease::inOut(act::moveBy(0.12f, {-2 * kShake, 0}), 2),
         ease::out(act::moveBy(0.06f, {kShake, 0}), 2), act::call([flash] { flash->removeFromParent(); })}));
}
