#pragma once

#include "engine/engine.h"

// Sparkles round the trophies and confetti from both sides, until that has left the screen.
class PracticeCelebration : public Node
{
public:
    static PracticeCelebration* create(Size area, int trophies);
    void update(float seconds) override;

private:
    struct Bit {
        Sprite* sprite;
        Vec2 velocity;
    };
    std::vector<Bit> bits_;
};
