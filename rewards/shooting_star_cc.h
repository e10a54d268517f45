#pragma once

#include <functional>
#include <vector>

#include "engine/drawing/sprite_frame.h"
#include "engine/engine.h"

class ParticleItemCC;

// A star that comes up from below the screen, flies to a target and becomes a small one there.
// It flies once, for a second, and then removes itself.
class ShootingStarCC : public Node
{
public:
    bool init() override;
    void changeEffectImageToGem(); // before the launch
    void launch(Vec2 target, float delay, std::function<void()> done);
    void stop(); // at once; nobody hears of it
    void update(float seconds) override;

    float particleRate = 0; // sparks a second

private:
    void steer(float seconds);
    void showArrival();
    void emitSparks();

    Node* root_ = nullptr; // what flies
    Sprite *star_ = nullptr, *barElement_ = nullptr;
    std::vector<Ref<SpriteFrame>> sparks_;
    std::vector<ParticleItemCC*> particles_;
    Vec2 target_;
    float kick_ = 0; // sideways, points a second
    float time_ = 0; // since it took off; below 0 it waits
    std::function<void()> done_;
};
