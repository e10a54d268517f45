/*
 * Moves an index through the points of a string, across strokes and glyphs. increment() does the
 * walking; the begin and end lookups go through find(), which uses it with zero steps to reach a
 * point that exists. The end is a value of its own that sorts after each point, so ranges can be
 * compared and clipped like numbers.
 */
#include "gamekit/tracing/trace_index.h"

#include <stdexcept>

namespace HalvoGameCommon
{

TraceIndex TraceIndex::end()
{
    TraceIndex index;
    // The comparison looks at worldIndex first, so this outranks the zeros in the other fields.
    index.worldIndex = 1;
    return index;
}

TraceIndex& TraceIndex::increment(const TraceString& string, size_t points)
{
    if (isEnd()) return *this;
    for (; glyphIndex < string.size(); *this = {glyphIndex + 1, 0, 0}) {
        const auto& strokes = string.at(glyphIndex).strokes();
        for (; strokeIndex < strokes.size(); ++strokeIndex, pointIndex = 0) {
            // An index beyond the stroke leaves 0 points instead of wrapping below zero, and the
            // walk goes on.
            size_t count = strokes[strokeIndex].samplePoints().size(), left = count - std::min(count, pointIndex);
            // With strokes of 10 and 5 points, 4 steps from point 7 use up the 3 that are left and
            // land on point 1 of the second stroke. Empty strokes and glyphs are passed over.
            if (points < left) {
                pointIndex += points;
                return *this;
            }
            points -= left;
        }
    }
    return *this = end();
}

TraceIndex TraceIndex::clip(const TraceIndex& low, const TraceIndex& high) const
{
    return std::min(std::max(low, *this), high);
}

TraceIndex TraceIndex::find(const TraceString& string, TraceIndex from) const
{
    // The end's other fields are zero, so without this check it would turn into the first glyph.
    return isEnd() ? end() : from.sanitize(string);
}

TraceIndex TraceIndex::indexForStrokeBegin(const TraceString& string) const
{
    return find(string, {glyphIndex, strokeIndex, 0});
}

TraceIndex TraceIndex::indexForStrokeEnd(const TraceString& string) const
{
    return find(string, {glyphIndex, strokeIndex + 1, 0});
}

const std::vector<TracePoint>& TraceIndex::Points(const TraceString& string) const
{
    // find() moves an index that names no point, so a changed result shows a bad one.
    if (isEnd() || find(string, *this) != *this) throw std::out_of_range(repr(*this) + " in TraceIndex::PointFor");
    return string.at(glyphIndex).strokes()[strokeIndex].samplePoints();
}

std::string repr(const TraceIndex& index)
{
    using std::to_string;
    return "veskschool::TraceIndex(WorldIndex: " + to_string(index.worldIndex) +
           ", StringIndex: 0, GlyphIndex: " + to_string(index.glyphIndex) +
           ", StrokeIndex: " + to_string(index.strokeIndex) + ", PointIndex: " + to_string(index.pointIndex) + ")";
}

} // namespace HalvoGameCommon
