#pragma once

#include "engine/engine.h"

// Rays that burst from a point, and a red flash for a miss, over the running scene.
class FireworksEffect : public Node
{
public:
    static void fire(); // two, in the upper half
    static void fire(Vec2 place);
    static void miss();

    static FireworksEffect* create() { return make<FireworksEffect>(); }
    bool init() override;
    void start(); // goes when it has burnt out
    void stop();
    void preset(int type); // 0 to 3: its colours

    void update(float seconds) override;

private:
    DrawNode* rays_ = nullptr;
    int rayCount_ = 20;
    float speed_ = 0, radius_ = 0, startSpeed_ = 2500, acceleration_ = -5000;
    Color startColor_ = Color::white, endColor_{142, 63, 152};
};
