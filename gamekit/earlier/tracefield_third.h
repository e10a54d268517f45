#pragma once

#include "gamekit/earlier/trace_label.h"
#include "gamekit/tracing/dark_magic_math.h"
#include "gamekit/tracing/touch_event_repeater.h"
#include "gamekit/tracing/trace_field.h"
#include "gamekit/tracing/trace_field_depot.h"
#include "gamekit/tracing/trace_glyph_draw_info.h"
#include "gamekit/tracing/trace_locator.h"
#include "gamekit/tracing/trace_model_factory.h"

// The tracing kit under its names outside the game kit.
using HalvoGameCommon::AARect, HalvoGameCommon::TraceLabel, HalvoGameCommon::VeskSchoolDrawNode;

namespace veskschool
{
using HalvoGameCommon::DarkMagicMath, HalvoGameCommon::TouchEventRepeater;
}

namespace veskschool::tracefield_third
{
using HalvoGameCommon::TraceCursor, HalvoGameCommon::TraceGlyphNode, HalvoGameCommon::TraceScrollView;
using HalvoGameCommon::TraceField, HalvoGameCommon::TraceFieldDepot, HalvoGameCommon::TraceFieldStyle;
using HalvoGameCommon::TraceGlyph, HalvoGameCommon::TracePoint, HalvoGameCommon::TraceStroke;
using HalvoGameCommon::TraceGlyphDrawInfo, HalvoGameCommon::TraceLineStyle, HalvoGameCommon::TraceLocator;
using HalvoGameCommon::TraceIndex, HalvoGameCommon::TraceString;
using HalvoGameCommon::TraceKnotList, HalvoGameCommon::TraceKnotPoint, HalvoGameCommon::TraceModelFactory;
} // namespace veskschool::tracefield_third
