/*
 * Matches a finger to the stroke being traced, by distances in the glyph's frame. The search only
 * goes forward from the current point and stays within its stroke, so the trace can neither run
 * back nor jump to another stroke.
 */
#include "gamekit/tracing/trace_locator.h"

namespace HalvoGameCommon
{

constexpr float kReach = 250, kAstray = 251;

TraceIndex TraceLocator::bestIndexByFinger(const TraceIndex& index, const TraceString& string, Vec2 finger)
{
    constexpr float kLookAhead = 150, kCostOfPoint = 0.8f, kCostOfDegree = 0.5f, kMostDegrees = 20;
    const auto& points = index.Points(string);
    TraceIndex best = TraceIndex::end();
    float nearest = kReach, budget = kLookAhead;
    TracePoint previous = points[index.pointIndex];
    for (size_t i = index.pointIndex; i < points.size(); previous = points[i++]) {
        // The budget keeps a finger from skipping far ahead where a stroke comes back near itself.
        // Points 1.5 apart cost 1.2 each plus up to 10 for the tangent's angle; at that maximum 13
        // points are looked at.
        budget -= kCostOfPoint * points[i].position.distance(previous.position) +
                  kCostOfDegree * std::min(std::abs(degrees(previous.tangent.angle())), kMostDegrees);
        if (budget < 0) break;
        // Of two equally near points the earlier wins; at 250 or more none is taken.
        if (float distance = points[i].position.distance(finger); distance < nearest) {
            nearest = distance;
            best = {index.glyphIndex, index.strokeIndex, i};
        }
    }
    return best;
}

bool TraceLocator::isBadFinger(const TraceIndex& index, const TraceString& string, Vec2 finger)
{
    return index.pointFor(string).position.distance(finger) >= kAstray;
}

bool TraceLocator::isItGoodDayToAdvanceStroke(const TraceIndex& index, const TraceString& string, float mayMiss)
{
    const auto& points = index.Points(string);
    float left = 0;
    // On the last point nothing is added, so it passes even when mayMiss is 0.
    for (size_t i = index.pointIndex + 1; i < points.size(); ++i)
        left += points[i].position.distance(points[i - 1].position);
    return left <= mayMiss;
}

} // namespace HalvoGameCommon
