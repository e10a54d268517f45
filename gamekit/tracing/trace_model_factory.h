#pragma once

#include "gamekit/tracing/trace_knot_list.h"
#include "gamekit/tracing/trace_string.h"

namespace HalvoGameCommon
{

struct TraceModelFactory {
    // No strokes when the file is missing or no JSON; a knot that can't be understood throws.
    static TraceGlyph glyphWithKnotFile(const std::string& path);
    static TraceGlyph glyphWithKnotList(const TraceKnotList& list, const AARect& frame);

    // Every point goes to move + (point + shift) * scale.
    static TraceString transformedString(const TraceString& string, Vec2 shift, float scale, Vec2 move);
    // Its tight or its rough box goes into the target's lower left corner, in its own proportions.
    static TraceString resizeString(const TraceString& string, const AARect& target, bool useTight);
    static TraceString resizeStringVertically(const TraceString& string, const AARect& target, bool useTight);
};

} // namespace HalvoGameCommon
