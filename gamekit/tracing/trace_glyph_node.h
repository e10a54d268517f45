#pragma once

#include "gamekit/tracing/trace_field_style.h"
#include "gamekit/tracing/trace_index.h"
#include "gamekit/tracing/vesk_school_draw_node.h"

namespace HalvoGameCommon
{

// Draws one glyph of a string, each part in its style, as far as it is traced. Its coordinates are the glyph's.
class TraceGlyphNode : public VeskSchoolDrawNode
{
public:
    TraceString string;
    TraceIndex ownGlyphIndex, traceIndex;
    TraceFieldStyle style;

    void clearActiveStrokeBatchNode(); // a brush stamps what is traced anew

    void onEnter() override;
    void onExit() override;
    void update(float) override;

private:
    using Range = std::pair<TraceIndex, TraceIndex>;

    std::vector<std::vector<Vec2>> collectStrokes(const Range& range) const;
    void drawTraceStringInRange(const Range& range, float width, Color color);
    void drawTraceStringInRangeWithDot(const Range& range, float width, Color color);
    void drawTraceStringInRangeWithCustomBrush(const Range& range, float width, const TraceLineStyle& line);
    Node* getBrushBatch(TraceLineStyle::Type type, float width);

    std::vector<Ref<Node>> activeStrokeBatches_;
};

} // namespace HalvoGameCommon
