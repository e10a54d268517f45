#pragma once

#include <compare>

#include "gamekit/tracing/trace_string.h"

namespace HalvoGameCommon
{

// One sample point of a string, or its end.
struct TraceIndex {
    size_t worldIndex = 0; // 1 past the end
    size_t glyphIndex = 0, strokeIndex = 0, pointIndex = 0;

    TraceIndex() = default;
    TraceIndex(size_t glyph, size_t stroke, size_t point) : glyphIndex(glyph), strokeIndex(stroke), pointIndex(point) {}
    static TraceIndex end();
    bool isEnd() const { return worldIndex != 0; }
    auto operator<=>(const TraceIndex&) const = default;

    // Forward through strokes and glyphs, to the end at most.
    TraceIndex& increment(const TraceString& string, size_t points);
    TraceIndex& sanitize(const TraceString& string) { return increment(string, 0); } // on to a point that exists
    TraceIndex clip(const TraceIndex& low, const TraceIndex& high) const;

    // An end is the first point of what comes next.
    TraceIndex indexForGlyphBegin(const TraceString& string) const { return find(string, {glyphIndex, 0, 0}); }
    TraceIndex indexForGlyphEnd(const TraceString& string) const { return find(string, {glyphIndex + 1, 0, 0}); }
    TraceIndex indexForStrokeBegin(const TraceString& string) const;
    TraceIndex indexForStrokeEnd(const TraceString& string) const;

    // Both throw std::out_of_range where there is no such point.
    const TracePoint& pointFor(const TraceString& string) const { return Points(string)[pointIndex]; }
    const std::vector<TracePoint>& Points(const TraceString& string) const; // all of its stroke

private:
    TraceIndex find(const TraceString& string, TraceIndex from) const;
};

std::string repr(const TraceIndex& index);

} // namespace HalvoGameCommon
