#pragma once

#include <vector>

#include "engine/engine.h"

class ShootingStarCC;

// Shows over the running game how an answer went, and leaves when that is over: after a wrong
// one a star comes up from below and falls back, after a right one stars fly to the title bar.
class ReactionViewCC : public Node
{
public:
    bool init() override;
    void setParticleRate(float rate) { particleRate_ = rate; } // sparks a second of each star

    void launchFail(bool gem);
    void launchSuccessStar(Vec2 target, bool gem); // as many as the progress indicator multiplies by
    void stop();

    void update(float seconds) override;

private:
    void land(ShootingStarCC* star);

    Sprite* failImage_ = nullptr;
    Vec2 failVelocity_;
    float failTime_ = 0, particleRate_ = 0;
    std::vector<ShootingStarCC*> stars_;
};
