#pragma once

#include "engine/engine.h"

// Shows over a game that an answer was wrong: a star comes up from below and falls back.
class ReactionViewCC : public Node
{
public:
    bool init() override;
    void setParticleRate(float /*rate*/) {}
    void launchFail(bool gem);

    void update(float seconds) override;

private:
    Sprite* star_ = nullptr;
    Vec2 velocity_;
    float elapsed_ = 0;
};
