/*
 * Makes the actions that move a node. Those that go to a fixed place read the position once and
 * then overwrite it each time, so other movement during the run is lost. Those that go by an
 * offset wrap a path function in along(), which keeps such movement. moveBy() and jumpBy() can be
 * reversed, by negating the offset.
 */
#include <cmath>

#include "engine/action/actions.h"
#include "engine/action/tween.h"

namespace engine::act
{

// Adds what a path says to wherever the node is, so that several paths add up. As
// long as nobody else moves the node it lands exactly.
static Tween::Begin along(std::function<Vec2(float)> path)
{
    return [path = std::move(path)](Node* node) {
        Vec2 start = node->getPosition();
        return [=, last = start](float t) mutable {
            // Takes in what others did since the last call: if this path left the node at 10 and
            // it is now at 15, start moves on by 5.
            start += node->getPosition() - last;
            node->setPosition(start + path(t));
            last = node->getPosition();
        };
    };
}

static Vec2 jumpAt(Vec2 offset, float height, int jumps, float t)
{
    // phase runs from 0 to 1 within each jump, and 4 * phase * (1 - phase) peaks at 1 in its
    // middle. With 2 jumps, t 0.25 is therefore the top of the first, at the full height.
    float phase = std::fmod(t * float(jumps), 1.f);
    return {offset.x * t, offset.y * t + height * 4 * phase * (1 - phase)};
}

Action* moveTo(float duration, Vec2 position)
{
    return Tween::create(duration, [=](Node* node) {
        Vec2 from = node->getPosition();
        return [=](float t) { node->setPosition(t == 1 ? position : from.lerp(position, t)); };
    });
}

Action* moveBy(float duration, Vec2 offset)
{
    return Tween::create(duration, along([=](float t) { return offset * t; }),
                         [=] { return moveBy(duration, -offset); });
}

Action* jumpTo(float duration, Vec2 position, float height, int jumps)
{
    return Tween::create(duration, [=](Node* node) {
        Vec2 from = node->getPosition();
        return
            [=](float t) { node->setPosition(t == 1 ? position : from + jumpAt(position - from, height, jumps, t)); };
    });
}

Action* jumpBy(float duration, Vec2 offset, float height, int jumps)
{
    return Tween::create(duration, along([=](float t) { return jumpAt(offset, height, jumps, t); }),
                         [=] { return jumpBy(duration, -offset, height, jumps); });
}

Action* bezierTo(float duration, Vec2 control1, Vec2 control2, Vec2 end)
{
    return Tween::create(duration, [=](Node* node) {
        Vec2 from = node->getPosition();
        return [=](float t) {
            float u = 1 - t;
            node->setPosition(t == 1 ? end
                                     : from * (u * u * u) + control1 * (3 * t * u * u) + control2 * (3 * t * t * u) +
                                           end * (t * t * t));
        };
    });
}

Action* splineBy(float duration, std::vector<Vec2> points, float tension)
{
    // With no points it still takes its time, so what follows in a sequence is not moved forward.
    if (points.empty()) return delay(duration);
    auto path = [points, tension](float t) {
        int last = int(points.size()) - 1;
        // Indices beyond either end give the end point, since the first and last stretch lack an
        // outer neighbour for their tangents.
        auto point = [&](int i) { return points[size_t(i < 0 ? 0 : i > last ? last : i)]; };
        if (t >= 1 || last == 0) return points.back();
        // Four points make three stretches: t 0.5 gives 1.5, which is halfway between points 1 and
        // 2. The points are offsets from the start, so the node jumps at once if the first is not
        // (0, 0).
        int i = int(t * float(last));
        // s scales the tangents: tension 0 gives 0.5 and round bends, tension 1 gives 0 and
        // straight lines.
        float u = t * float(last) - float(i), u2 = u * u, u3 = u2 * u, s = (1 - tension) / 2;
        Vec2 tangentIn = (point(i + 1) - point(i - 1)) * s, tangentOut = (point(i + 2) - point(i)) * s;
        return point(i) * (2 * u3 - 3 * u2 + 1) + tangentIn * (u3 - 2 * u2 + u) + point(i + 1) * (3 * u2 - 2 * u3) +
               tangentOut * (u3 - u2);
    };
    return Tween::create(duration, along(path));
}

Action* place(Vec2 position)
{
    return Tween::create(0, [=](Node* node) { return [=](float) { node->setPosition(position); }; });
}

} // namespace engine::act
