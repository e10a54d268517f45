#pragma once

#include "engine/engine.h"

namespace WordKicker
{

// The near side of the goal, before which only a flying goalkeeper passes. Its far side lies behind the ball.
class Goalpost : public Node
{
public:
    static Goalpost* create() { return make<Goalpost>(); }
    static Sprite* createFarSide();
    bool init() override;

    void startGoalAnimation() { net_->setVisible(true); }
    void stopGoalAnimation() { net_->setVisible(false); }

private:
    Sprite* net_ = nullptr;
};

} // namespace WordKicker
