#include "games/measuring/beads_play/rope_chain.h"

namespace HalvoGameCommon::BeadsPlay
{

constexpr float kLaidApart = 4, kRestLength = 2;

RopeChain::RopeChain(Vec2 head, float fieldWidth) : firstWeight_(4 * fieldWidth)
{
    constexpr float kWave = 150;
    for (size_t i = 0; i < kVertices; ++i)
        vertices_.push_back(head - Vec2(kLaidApart * float(i), kWave * std::sin(radians(float(i)))));
}

void RopeChain::follow(Vec2 head, float pull)
{
    if (pull <= 10) return;
    for (int passes = pull < 50 ? 2 : pull < 100 ? 4 : 8; passes > 0; --passes) integrate(head);
    solve();
}

// Each goes towards where the one before it was.
void RopeChain::integrate(Vec2 head)
{
    constexpr float kFollows = 0.58f;
    Vec2 ahead = head;
    for (Vec2& vertex : vertices_) ahead = std::exchange(vertex, vertex.lerp(ahead, kFollows));
    vertices_[0] = {std::trunc(vertices_[0].x), std::trunc(vertices_[0].y)};
}

// Neighbours get their distance back; the first stays with the head.
void RopeChain::solve()
{
    for (size_t i = 0; i + 1 < vertices_.size(); ++i) {
        Vec2 link = vertices_[i + 1] - vertices_[i];
        if (link == Vec2()) continue;
        Vec2 correction = link * (kRestLength / link.length() - 1);
        float share = i == 0 ? 0 : getWeight(i) / (getWeight(i) + getWeight(i + 1));
        vertices_[i] -= correction * share;
        vertices_[i + 1] += correction * (1 - share);
    }
}

void RopeChain::lineUp(Vec2 head)
{
    for (size_t i = 0; i < vertices_.size(); ++i)
        vertices_[i] = vertices_[i].lerp(head - Vec2(kLaidApart * float(i + 1), 0), 0.5f);
}

} // namespace HalvoGameCommon::BeadsPlay
