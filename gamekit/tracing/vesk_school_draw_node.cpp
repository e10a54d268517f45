/*
 * Turns a row of points into triangles for a thick line. Two triangles fill each segment, and
 * square caps extend the ends and sharp turns by half a width. Each corner also carries its offset
 * from the centre line in half widths.
 */
#include "gamekit/tracing/vesk_school_draw_node.h"

namespace HalvoGameCommon
{

static Vec2 leftOf(Vec2 direction)
{
    return {-direction.y, direction.x};
}

std::vector<VeskSchoolDrawNode::StripCorner> VeskSchoolDrawNode::buildStrip(std::span<const Vec2> points, float width)
{
    // The cosine of a turn of 120 degrees. Beyond it a miter grows without end, so two caps meet there instead.
    constexpr float kSharpestMiter = -0.5f;
    std::vector<Vec2> path(points.begin(), points.end());
    // Equal neighbours would have no direction, and so no side to normalize.
    path.erase(std::unique(path.begin(), path.end()), path.end());

    std::vector<StripCorner> strip;
    auto add = [&](Vec2 center, std::initializer_list<Vec2> offsets) {
        for (Vec2 offset : offsets) strip.push_back({center + offset * (width / 2), offset});
    };
    auto addCap = [&](Vec2 center, Vec2 side, Vec2 out) {
        add(center, {out - side, -side, side, out - side, out + side, side});
    };

    Vec2 lastSide;
    for (size_t i = 0; i < path.size(); ++i) {
        bool isFirst = i == 0, isLast = i + 1 == path.size();
        Vec2 before = isFirst ? Vec2() : leftOf(path[i] - path[i - 1]).normalized();
        Vec2 after = isLast ? Vec2() : leftOf(path[i + 1] - path[i]).normalized();
        bool isCusp = before.dot(after) < kSharpestMiter;
        // The miter for a right angle is sqrt(2) long, for 120 degrees 2. At an end one of the two
        // sides is zero, which leaves the other unchanged.
        Vec2 side = isCusp ? before : (before + after) / (1 + before.dot(after));
        if (!isFirst) {
            add(path[i - 1], {-lastSide});
            add(path[i], {-side, side});
            add(path[i - 1], {-lastSide, lastSide});
            add(path[i], {side});
        }
        if (isLast || isCusp) addCap(path[i], side, -leftOf(side));
        lastSide = isCusp ? after : side;
        // A cusp gets a second cap, facing back along the next segment, so lastSide must already
        // be that segment's side.
        if (isFirst || isCusp) addCap(path[i], lastSide, leftOf(lastSide));
    }
    return strip;
}

void VeskSchoolDrawNode::drawSegments(std::span<const Vec2> points, float width, Color color)
{
    std::vector<Corner> corners;
    for (const auto& [position, fromCenterLine] : buildStrip(points, width))
        corners.push_back({position, color, fromCenterLine});
    appendTriangles(corners);
}

} // namespace HalvoGameCommon
