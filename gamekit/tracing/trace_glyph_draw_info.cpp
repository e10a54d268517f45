/*
 * Cuts a glyph at the begin, the current point and the end of the stroke being traced.
 * Neighbouring cuts pair up into ranges, so the parts meet without gap or overlap.
 */
#include "gamekit/tracing/trace_glyph_draw_info.h"

namespace HalvoGameCommon
{

// While the trace is in an earlier glyph, its three cuts clip to glyphBegin and the whole glyph is
// upcoming; once it is past, they clip to glyphEnd and the glyph is finished.
TraceGlyphDrawInfo::TraceGlyphDrawInfo(const TraceString& string, const TraceIndex& glyph, const TraceIndex& traced)
    : glyphBegin(glyph.indexForGlyphBegin(string)), glyphEnd(glyph.indexForGlyphEnd(string)),
      strokeBegin(traced.indexForStrokeBegin(string).clip(glyphBegin, glyphEnd)),
      current(traced.clip(glyphBegin, glyphEnd)), strokeEnd(traced.indexForStrokeEnd(string).clip(glyphBegin, glyphEnd))
{
}

std::pair<TraceIndex, TraceIndex> TraceGlyphDrawInfo::rangeWithLineStyle(TraceLineStyle::Type type) const
{
    using enum TraceLineStyle::Type;
    switch (type) {
    case UpcomingStrokes:
        return {strokeEnd, glyphEnd};
    case FinishedStrokes:
        return {glyphBegin, strokeBegin};
    case CurrentAhead:
    case CurrentAheadDotted:
        return {current, strokeEnd};
    case CurrentTraced:
        return {strokeBegin, current};
    }
    return {};
}

} // namespace HalvoGameCommon
