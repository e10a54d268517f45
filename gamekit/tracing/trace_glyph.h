#pragma once

#include <vector>

#include "gamekit/tracing/aa_rect.h"

namespace HalvoGameCommon
{

struct TracePoint {
    Vec2 position, tangent; // in its glyph's frame
};

// What is traced in one movement.
class TraceStroke
{
public:
    void appendPoint(const TracePoint& point);
    const std::vector<TracePoint>& samplePoints() const { return points_; }
    const AARect& boundingBox() const { return box_; }

private:
    std::vector<TracePoint> points_;
    AARect box_;
};

// A character to trace.
class TraceGlyph
{
public:
    void appendStroke(TraceStroke stroke) { strokes_.push_back(std::move(stroke)); }
    const std::vector<TraceStroke>& strokes() const { return strokes_; }
    size_t countPointsBefore(size_t stroke) const;

    void refreshBoundingBox(const AARect& rough);
    const AARect& tightBoundingBox() const { return tight_; } // around the strokes
    const AARect& roughBoundingBox() const { return rough_; } // its frame

private:
    std::vector<TraceStroke> strokes_;
    AARect tight_, rough_;
};

} // namespace HalvoGameCommon
