/*
 * Reads the knots of a glyph from parsed JSON and measures the frame they need. The list keeps the
 * file's order, on which the splitting into strokes depends.
 */
#include "gamekit/tracing/trace_knot_list.h"

#include <stdexcept>

#include <json/json.h>

namespace HalvoGameCommon
{

TraceKnotPoint::TraceKnotPointType TraceKnotPoint::createTypeWithString(const std::string& name)
{
    if (name == "Point") return TraceKnotPointType::Point;
    if (name == "Separator") return TraceKnotPointType::Separator;
    if (name == "SharpPoint") return TraceKnotPointType::SharpPoint;
    // One unknown type name makes the reading of the whole list fail.
    throw std::domain_error("Not Implemented: TraceKnotPoint::Type: " + name);
}

TraceKnotList TraceKnotList::fromJson(const Json::Value& json)
{
    TraceKnotList list;
    for (const Json::Value& knot : json)
        list.knotPoints.push_back({{knot["x"].asFloat(), knot["y"].asFloat()},
                                   TraceKnotPoint::createTypeWithString(knot["type"].asString())});
    return list;
}

AARect TraceKnotList::getTightBB() const
{
    constexpr float kWithMargins = 1.5f;
    AARect extent; // the origin always counts
    for (const TraceKnotPoint& knot : knotPoints) extent = extent.union_({knot.point, {}});
    // Knots that span 100 by 150 around the origin get a frame of 150 by 225. Its corner is at the
    // origin, so the knots must be shifted by half of it to lie inside.
    return {{}, extent.size * kWithMargins};
}

} // namespace HalvoGameCommon
