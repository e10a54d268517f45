#include "games/measuring/shape_tracing/tracing_guideline.h"

#include <json/json.h>

namespace HalvoGameCommon::Tracing
{

namespace
{
struct Bezier {
    Vec2 a, b, c, d;

    Vec2 at(float t) const
    {
        float s = 1 - t;
        return a * (s * s * s) + b * (3 * s * s * t) + c * (3 * s * t * t) + d * (t * t * t);
    }
    Vec2 slopeAt(float t) const
    {
        float s = 1 - t;
        return ((b - a) * (s * s) + (c - b) * (2 * s * t) + (d - c) * (t * t)) * 3;
    }
};
} // namespace

void TracingGuideline::setPoints(const Json::Value& strokes, Vec2 scale, Vec2 offset)
{
    *this = {};
    std::vector<Vec2> knots;
    bool isSeparator = false;
    for (const Json::Value& knot : strokes) {
        if (!knot.isObject()) continue;
        if (knot["type"] == "Point" || knot["type"] == "Separator") isSeparator = knot["type"] == "Separator";
        if (isSeparator)
            addGroup(std::exchange(knots, {}));
        else if (knot["x"].isNumeric() && knot["y"].isNumeric())
            knots.push_back(Vec2(knot["x"].asFloat() * scale.x, knot["y"].asFloat() * scale.y) + offset);
    }
    addGroup(knots);
}

void TracingGuideline::addGroup(std::vector<Vec2> knots)
{
    constexpr float kSpacing = 1.5f;
    float toNext = 0;
    for (size_t i = 0; i + 3 < knots.size(); ++i) {
        Bezier hull{knots[i], knots[i + 1], knots[i + 2], knots[i + 3]};
        Bezier curve{hull.b, hull.b + (hull.c - hull.a) / 6, hull.c - (hull.d - hull.b) / 6, hull.c};
        float t = 0;
        // Where the curve stands still this is no number, and the segment ends.
        for (float next; (next = t + toNext / curve.slopeAt(t).length()) <= 1; toNext = kSpacing) {
            t = next;
            smoothPoints_.push_back(curve.at(t));
            directions_.push_back(hull.slopeAt(t).normalized());
        }
        Vec2 rest = hull.c - curve.at(t);
        toNext = std::max(toNext - rest.dot(rest), 0.f);
    }
    if (smoothPoints_.size() > groupStarts_.back() + 1) groupStarts_.push_back(smoothPoints_.size());
    smoothPoints_.resize(groupStarts_.back()); // a single point can't be traced
    directions_.resize(groupStarts_.back());
}

std::optional<size_t> TracingGuideline::getIndexOfNearestSmoothPoint(Vec2 finger, size_t first, size_t end) const
{
    constexpr float kReach = 260, kLookAhead = 300, kCostOfPoint = 0.4f, kCostOfDegree = 0.5f, kMostDegrees = 20;
    std::optional<size_t> best;
    float nearest = kReach, budget = kLookAhead;
    for (size_t i = first, previous = first; i < end; previous = i++) {
        float turn = degrees(std::asin(std::min(std::abs(directions_[previous].cross(directions_[i])), 1.f)));
        budget -= kCostOfPoint * measure(previous, i) + kCostOfDegree * std::min(turn, kMostDegrees);
        if (budget < 0) break;
        if (float distance = finger.distance(smoothPoints_[i]); distance < nearest) {
            nearest = distance;
            best = i;
        }
    }
    return best;
}

float TracingGuideline::measure(size_t from, size_t to) const
{
    float length = 0;
    for (size_t i = from; i < to; ++i) length += smoothPoints_[i].distance(smoothPoints_[i + 1]);
    return length;
}

} // namespace HalvoGameCommon::Tracing
