#include "engine/drawing/frame.h"

namespace engine
{

Vertex Vertex::at(float x, float y, float u, float v, Color c)
{
    auto by = [&](int value) { return uint8_t((value * c.a + 127) / 255); };
    return {x, y, u, v, by(c.r), by(c.g), by(c.b), c.a};
}

void Frame::clear()
{
    vertices.clear();
    indices.clear();
    steps.clear();
}

PixelBox Frame::findChanged(const Frame& before) const
{
    if (area != before.area || pixelsPerPoint != before.pixelsPerPoint) return getWhole();
    auto isAlike = [&](const Step& a, const Step& b) {
        return a.look == b.look && std::ranges::equal(before.getVertices(a), getVertices(b)) &&
               std::ranges::equal(before.getIndices(a), getIndices(b));
    };
    PixelBox changed;
    std::span old(before.steps), now(steps);
    if (old.size() == now.size()) {
        for (size_t i = 0; i < old.size(); ++i)
            if (!isAlike(old[i], now[i])) changed = changed.unite(old[i].box).unite(now[i].box);
        return changed;
    }
    while (!old.empty() && !now.empty() && isAlike(old.front(), now.front())) {
        old = old.subspan(1);
        now = now.subspan(1);
    }
    while (!old.empty() && !now.empty() && isAlike(old.back(), now.back())) {
        old = old.first(old.size() - 1);
        now = now.first(now.size() - 1);
    }
    for (auto steps : {old, now})
        for (const Step& step : steps) changed = changed.unite(step.box);
    return changed;
}

} // namespace engine
