#pragma once

#include <utility>

#include "gamekit/tracing/trace_field_style.h"
#include "gamekit/tracing/trace_index.h"

namespace HalvoGameCommon
{

// Where the trace cuts one glyph into its parts.
struct TraceGlyphDrawInfo {
    TraceGlyphDrawInfo(const TraceString& string, const TraceIndex& glyph, const TraceIndex& traced);
    std::pair<TraceIndex, TraceIndex> rangeWithLineStyle(TraceLineStyle::Type type) const; // without its second

    TraceIndex glyphBegin, glyphEnd, strokeBegin, current, strokeEnd;
};

} // namespace HalvoGameCommon
