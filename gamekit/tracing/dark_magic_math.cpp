/*
 * Computes points and directions on a curve through knots, by blending neighbouring knots in three
 * rounds. Each round carries its derivative along, so the point and the tangent come from one
 * calculation.
 */
#include "gamekit/tracing/dark_magic_math.h"

namespace HalvoGameCommon
{

namespace
{
struct CurvePoint {
    Vec2 at, slope;
};

// Blends of blends of the knots, each with its derivative.
CurvePoint climbPyramid(Vec2 p0, Vec2 p1, Vec2 p2, Vec2 p3, float u)
{
    // Distances 3, 4 and 5 give the times 3, 7 and 12, so u = 0.5 means t = 5.
    float t1 = p0.distance(p1), t2 = t1 + p1.distance(p2), t3 = t2 + p2.distance(p3), t = (1 - u) * t1 + u * t2;
    auto blend = [t](CurvePoint a, CurvePoint b, float from, float to, CurvePoint ifCoincident) {
        // Coincident knots have no time between them, and the division below would be by zero.
        if (from == to) return ifCoincident;
        float part = (t - from) / (to - from);
        return CurvePoint{a.at.lerp(b.at, part), (b.at - a.at) / (to - from) + a.slope.lerp(b.slope, part)};
    };
    CurvePoint a1 = blend({p0, {}}, {p1, {}}, 0, t1, {p0, p2 - p1});
    CurvePoint a2 = blend({p1, {}}, {p2, {}}, t1, t2, {p1, p3 - p0});
    CurvePoint a3 = blend({p2, {}}, {p3, {}}, t2, t3, {p2, p3 - p1});
    CurvePoint b1 = blend(a1, a2, 0, t2, {a1.at, p2 - p0});
    CurvePoint b2 = blend(a2, a3, t1, t3, {a2.at, p3 - p1});
    return blend(b1, b2, t1, t2, {p1, (b1.slope + b2.slope) / 2});
}
} // namespace

Vec2 DarkMagicMath::CatmullRom(Vec2 p0, Vec2 p1, Vec2 p2, Vec2 p3, float u)
{
    return climbPyramid(p0, p1, p2, p3, u).at;
}

Vec2 DarkMagicMath::CatmullRomTangential(Vec2 p0, Vec2 p1, Vec2 p2, Vec2 p3, float u)
{
    return climbPyramid(p0, p1, p2, p3, u).slope.normalized();
}

} // namespace HalvoGameCommon
