/*
 * Turns, tests and cuts polygons held as lists of corners. All cutting rests on one step that
 * clips against a single line. keepWithin repeats it for each edge of a convex polygon, handing on
 * what is left each time.
 */
#include "games/stage/origami/polygon.h"

namespace HalvoGameCommon::Origami
{

Polygon toPolygon(const Rect& rect)
{
    return {rect.origin, {rect.maxX(), rect.minY()}, {rect.maxX(), rect.maxY()}, {rect.minX(), rect.maxY()}};
}

Polygon transform(Polygon polygon, const Affine& way)
{
    for (Vec2& corner : polygon) corner = way * corner;
    return polygon;
}

Affine turning(float degreesClockwise)
{
    float cosine = std::cos(radians(degreesClockwise)), sine = std::sin(radians(degreesClockwise));
    return {cosine, -sine, sine, cosine, 0, 0};
}

// Counts the edges that a ray to the right of the point crosses; an odd count means inside. An
// edge that passes the first test has ends of different height, so the division is never by zero.
bool contains(const Polygon& polygon, Vec2 point)
{
    bool inside = false;
    for (size_t i = 0; i < polygon.size(); ++i) {
        Vec2 a = polygon[i], b = polygon[(i + 1) % polygon.size()];
        if ((a.y > point.y) != (b.y > point.y) && point.x < a.lerp(b, (point.y - a.y) / (b.y - a.y)).x)
            inside = !inside;
    }
    return inside;
}

static Polygon keepSide(const Polygon& polygon, Vec2 through, Vec2 side)
{
    Polygon kept;
    for (size_t i = 0; i < polygon.size(); ++i) {
        Vec2 a = polygon[i], b = polygon[(i + 1) % polygon.size()];
        float fromA = (a - through).dot(side), fromB = (b - through).dot(side);
        if (fromA >= 0) kept.push_back(a);
        // Distances of 3 and -1 cut the edge at 3 / (3 + 1), three quarters of the way. A corner
        // on the line gives a product of 0, so it is kept once and not cut again.
        if (fromA * fromB < 0) kept.push_back(a.lerp(b, fromA / (fromA - fromB)));
    }
    return kept;
}

Polygon keepSide(const Polygon& polygon, Vec2 side)
{
    return keepSide(polygon, {}, side);
}

Polygon keepWithin(Polygon polygon, const Polygon& convex)
{
    for (size_t i = 0; i < convex.size(); ++i) {
        Vec2 edge = convex[(i + 1) % convex.size()] - convex[i];
        // The edge turned a quarter to the left, which points inwards as the corners run
        // counter-clockwise: (1, 0) gives (0, 1).
        polygon = keepSide(polygon, convex[i], {-edge.y, edge.x});
    }
    return polygon;
}

} // namespace HalvoGameCommon::Origami
