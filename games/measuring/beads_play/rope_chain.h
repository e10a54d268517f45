#pragma once

#include <vector>

#include "engine/engine.h"

namespace HalvoGameCommon::BeadsPlay
{

// The shape of the rope: a chain of points, the first next to its head. Each call is one frame.
class RopeChain
{
public:
    static constexpr size_t kVertices = 515;

    RopeChain() = default;
    RopeChain(Vec2 head, float fieldWidth); // in a wave to the left

    void follow(Vec2 head, float pull); // `pull`: how far the head still has to go
    void lineUp(Vec2 head);             // half the way to a straight line
    const std::vector<Vec2>& getVertices() const { return vertices_; }

private:
    void integrate(Vec2 head);
    void solve();
    float getWeight(size_t vertex) const { return firstWeight_ - 2 * float(vertex); }

    std::vector<Vec2> vertices_;
    float firstWeight_ = 0;
};

} // namespace HalvoGameCommon::BeadsPlay
