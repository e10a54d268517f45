#pragma once

#include <string>
#include <vector>

#include "gamekit/tracing/aa_rect.h"

namespace Json
{
class Value;
}

namespace HalvoGameCommon
{

struct TraceKnotPoint {
    // A curve leads to a Point, a straight line to a SharpPoint; a Separator lifts the pen.
    enum class TraceKnotPointType { Point = 0, Separator = 1, SharpPoint = 4 };
    static TraceKnotPointType createTypeWithString(const std::string& name); // throws std::domain_error

    Vec2 point;
    TraceKnotPointType type = TraceKnotPointType::Point;
};

// A glyph as its file has it: [{"x": 0, "y": 150, "type": "Point"}, ...], around the origin and with y up.
// The first and the last knot of a stroke only steer it. The smaller the knots, the farther apart the fitted
// samples, and the better the cursor follows a finger round a corner: the numerals are 150 high.
struct TraceKnotList {
    static TraceKnotList fromJson(const Json::Value& json);
    AARect getTightBB() const; // the glyph's frame

    std::vector<TraceKnotPoint> knotPoints;
};

} // namespace HalvoGameCommon
