#pragma once

#include "engine/engine.h"

// A spark of a star's trail, or of a fountain at the bottom of the screen. Its owner moves it.
class ParticleItemCC : public Node
{
public:
    enum Mode { fountain, trail };

    static ParticleItemCC* create(SpriteFrame* frame) { return make<ParticleItemCC>(frame); }
    using Node::init;
    bool init(SpriteFrame* frame);

    void start(); // from where it is
    void update(float seconds) override;
    void stop();
    void disappear();

    Mode mode = fountain;

private:
    void reset();

    Sprite* image_ = nullptr;
    Vec2 velocity_;
    float alpha_ = 1;
    bool stopped_ = false;
};
