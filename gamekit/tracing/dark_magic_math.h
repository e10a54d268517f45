#pragma once

#include "engine/engine.h"

namespace HalvoGameCommon
{

// The curves between a glyph's knots. `u` goes from 0 to 1; tangents have the length 1.
struct DarkMagicMath {
    // From p1 to p2. The knots are spaced by their distances, so uneven ones make no loops.
    static Vec2 CatmullRom(Vec2 p0, Vec2 p1, Vec2 p2, Vec2 p3, float u);
    static Vec2 CatmullRomTangential(Vec2 p0, Vec2 p1, Vec2 p2, Vec2 p3, float u);

    static Vec2 Linear(Vec2 a, Vec2 b, float u) { return a.lerp(b, u); }
    static Vec2 LinearTangential(Vec2 a, Vec2 b) { return (b - a).normalized(); }
};

} // namespace HalvoGameCommon
