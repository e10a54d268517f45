#pragma once

#include "engine/engine.h"

// A ball for each problem of the running game, in its title bar. Still invisible.
class ProgressIndicatorCC : public Node
{
public:
    using Node::update;

    virtual void update() {} // from the game state
    virtual void onSolveAnimationCallback() {}
    virtual void onMissAnimationCallback() {}
    Vec2 getCurrentBallPos() const { return {}; }
    Size getCurrentBallSize() const { return {}; }
    void setMultiplier(int multiplier) { multiplier_ = multiplier; }
    int getMultiplier() const { return multiplier_; }

private:
    int multiplier_ = 1;
};
