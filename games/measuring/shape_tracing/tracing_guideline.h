#pragma once

#include <optional>
#include <vector>

#include "engine/engine.h"

namespace Json
{
class Value;
}

namespace HalvoGameCommon::Tracing
{

// The way along a shape: closely spaced points, in one group a stroke.
class TracingGuideline
{
public:
    // [{"x": 0, "y": 0, "type": "Point"}, ...], with a "Separator" between strokes. The first and the last point
    // of a stroke only steer its curve.
    void setPoints(const Json::Value& strokes, Vec2 scale, Vec2 offset);

    const std::vector<Vec2>& getPoints() const { return smoothPoints_; }
    size_t countGroups() const { return groupStarts_.size() - 1; }
    size_t getGroupStart(size_t group) const { return groupStarts_[group]; }
    size_t getGroupEnd(size_t group) const { return groupStarts_[group + 1]; } // behind its last point

    // From `first` on and before `end`, as far as one move may skip; none when all of these are far away.
    std::optional<size_t> getIndexOfNearestSmoothPoint(Vec2 finger, size_t first, size_t end) const;
    float measure(size_t from, size_t to) const;

private:
    void addGroup(std::vector<Vec2> knots);

    std::vector<Vec2> smoothPoints_, directions_;
    std::vector<size_t> groupStarts_{0};
};

} // namespace HalvoGameCommon::Tracing
