/*
 * Keeps the bounding boxes and point counts of strokes and glyphs.
 */
#include "gamekit/tracing/trace_glyph.h"

namespace HalvoGameCommon
{

void TraceStroke::appendPoint(const TracePoint& point)
{
    AARect spot(point.position, {});
    // A default box lies at the origin, so the first point replaces it instead of joining it.
    box_ = points_.empty() ? spot : box_.union_(spot);
    points_.push_back(point);
}

size_t TraceGlyph::countPointsBefore(size_t stroke) const
{
    size_t count = 0;
    // A stroke index past the last counts the whole glyph.
    for (size_t i = 0; i < std::min(stroke, strokes_.size()); ++i) count += strokes_[i].samplePoints().size();
    return count;
}

void TraceGlyph::refreshBoundingBox(const AARect& rough)
{
    rough_ = rough;
    if (strokes_.empty()) return;
    tight_ = strokes_.front().boundingBox();
    for (const TraceStroke& stroke : strokes_) tight_ = tight_.union_(stroke.boundingBox());
}

} // namespace HalvoGameCommon
