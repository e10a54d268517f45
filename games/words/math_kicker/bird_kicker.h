#pragma once

#include "engine/engine.h"

namespace WordKicker
{

// The bird that takes the penalties.
class BirdKicker : public Node
{
public:
    static BirdKicker* create() { return make<BirdKicker>(); }
    bool init() override;

    void startNewProblem();
    void idle();
    void kickWell();  // meets the ball after 0.9 s
    void kickBadly(); // after 0.3 s

private:
    void play(Action* once, std::function<Action*()> loop);

    Sprite* bird_ = nullptr;
    bool isIdle_ = false;
};

} // namespace WordKicker
