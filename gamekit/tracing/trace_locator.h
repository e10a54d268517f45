#pragma once

#include "gamekit/tracing/trace_index.h"

namespace HalvoGameCommon
{

// How far has the finger traced? The index must name a point; the finger is in its glyph's frame.
struct TraceLocator {
    // The nearest of the next few points of the stroke; the end when all are too far away.
    static TraceIndex bestIndexByFinger(const TraceIndex& index, const TraceString& string, Vec2 finger);
    static bool isBadFinger(const TraceIndex& index, const TraceString& string, Vec2 finger); // it has strayed
    // No more than that is left of it.
    static bool isItGoodDayToAdvanceStroke(const TraceIndex& index, const TraceString& string, float mayMiss = 0);
};

} // namespace HalvoGameCommon
