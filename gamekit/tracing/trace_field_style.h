#pragma once

#include <string>
#include <vector>

#include "engine/engine.h"

namespace HalvoGameCommon
{

// How one part of a glyph is drawn.
struct TraceLineStyle {
    enum class Type { UpcomingStrokes, FinishedStrokes, CurrentAhead, CurrentAheadDotted, CurrentTraced };

    Type type;
    float width;
    Color color;
    std::string brushFile = {}; // a picture to stamp in place of the line
};

struct TraceFieldStyle {
    bool fitByHeight = false; // the string may be wider than the field then, and scrolls
    float lineWidth = 144;    // the field's margin
    // From back to front
    std::vector<TraceLineStyle> lineStyles{{TraceLineStyle::Type::UpcomingStrokes, 144, {125, 63, 34}},
                                           {TraceLineStyle::Type::FinishedStrokes, 144, {247, 244, 242}},
                                           {TraceLineStyle::Type::CurrentAhead, 144, {161, 90, 50}},
                                           {TraceLineStyle::Type::CurrentTraced, 144, {247, 244, 242}}};
};

} // namespace HalvoGameCommon
