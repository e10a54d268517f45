#pragma once

#include "games/words/math_kicker/shot.h"

namespace WordKicker
{

// The ball with its shadow and its trail. The node itself stays on the penalty spot.
class Ball : public Node
{
public:
    static Ball* create() { return make<Ball>(); }
    bool init() override;

    void putOnSpot(bool drops);
    void show(Shot shot, float elapsed, float delta);
    Vec2 getFoot() const { return holder_->getPosition(); }

private:
    void addTrail(Shot shot);

    Node* holder_ = nullptr; // turns the trail along the flight
    Sprite *shadow_ = nullptr, *ball_ = nullptr, *trail_ = nullptr;
};

} // namespace WordKicker
