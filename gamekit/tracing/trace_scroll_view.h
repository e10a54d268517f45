#pragma once

#include <optional>

#include "engine/widgets/scroll_view.h"
#include "gamekit/tracing/trace_field_style.h"
#include "gamekit/tracing/trace_index.h"

namespace HalvoGameCommon
{

// Holds the glyph nodes: a string that fits in its middle, a wider one so that the traced glyph shows.
// No finger moves it.
class TraceScrollView : public ScrollView
{
public:
    TraceString string;
    TraceIndex traceIndex;
    TraceFieldStyle style;
    bool centreOnTightBox = true, scrollEnabled = true;
    bool scrollFinished = false;

    void scrollThisToCenter();
    void scrollTheGlyphToRegion();
    void finishTheScrollNow();

    bool init() override;
    void onEnter() override;
    void update(float seconds) override;

private:
    void scrollTo(Vec2 target);

    std::optional<size_t> shownGlyph_;
    Vec2 scrollStart_, scrollTarget_;
    float scrollElapsed_ = 0;
};

} // namespace HalvoGameCommon
