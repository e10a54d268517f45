/*
 * Glides the container by a timer of its own. Each update compares the traced glyph with the one
 * last shown, picks a new target from the string's boxes when they differ, then moves the
 * container one step on. The string must therefore be laid out before that update.
 */
#include "gamekit/tracing/trace_scroll_view.h"

#include "gamekit/tracing/trace_field_depot.h"

namespace HalvoGameCommon
{

bool TraceScrollView::init()
{
    if (!ScrollView::init()) return false;
    setTouchEnabled(false);
    setScrollBarEnabled(false);
    return true;
}

void TraceScrollView::onEnter()
{
    ScrollView::onEnter();
    shownGlyph_.reset();
}

void TraceScrollView::update(float seconds)
{
    constexpr float kDuration = 0.3f, kEase = 0.3f;
    ScrollView::update(seconds);
    if (!scrollEnabled) return;
    // onEnter leaves shownGlyph_ empty, which equals no index, so even glyph 0 gets its target.
    if (shownGlyph_ != traceIndex.glyphIndex) {
        shownGlyph_ = traceIndex.glyphIndex;
        if (style.fitByHeight) {
            scrollTheGlyphToRegion();
        } else {
            scrollThisToCenter();
            finishTheScrollNow();
        }
    }
    if (scrollElapsed_ >= kDuration) return;
    scrollElapsed_ += seconds;
    scrollFinished = scrollElapsed_ >= kDuration;
    // The power makes a quick start: at 0.03 of 0.3 seconds, 0.1^0.3 is about 0.5, half the way.
    setInnerContainerPosition(
        scrollFinished ? scrollTarget_ : scrollStart_.lerp(scrollTarget_, std::pow(scrollElapsed_ / kDuration, kEase)));
}

void TraceScrollView::scrollTo(Vec2 target)
{
    scrollStart_ = getInnerContainerPosition();
    scrollTarget_ = target;
    scrollElapsed_ = 0;
}

void TraceScrollView::finishTheScrollNow()
{
    // The clock isn't touched, so scrollFinished still waits for the 0.3 seconds to run out.
    scrollStart_ = scrollTarget_;
    setInnerContainerPosition(scrollTarget_);
}

void TraceScrollView::scrollThisToCenter()
{
    const AARect& box = centreOnTightBox ? string.tightBoundingBox() : string.roughBoundingBox();
    scrollTo(Vec2(getContentSize()) / 2 - Vec2(box.midX(), box.midY()));
}

void TraceScrollView::scrollTheGlyphToRegion()
{
    constexpr float kMargin = TraceFieldDepot::cursorMaxRadius();
    if (traceIndex.isEnd()) return;
    const AARect& box = string.roughBoundingBox();
    Size view = getContentSize();
    if (box.size.width <= view.width) return scrollThisToCenter();
    if (traceIndex.glyphIndex >= string.size()) return;
    float leftmost = string.roughBoundingBoxForGlyphAt(0).minX() - kMargin;
    float rightmost = string.roughBoundingBoxForGlyphAt(string.size() - 1).maxX() + kMargin - view.width;
    float centred = string.roughBoundingBoxForGlyphAt(traceIndex.glyphIndex).midX() - view.width / 2;
    // The container moves against the string. With bounds of -50 and 600, a centred value of 750
    // becomes 600 and x is -600, so no empty space opens past the last glyph.
    scrollTo({-std::min(rightmost, std::max(leftmost, centred)), view.height / 2 - box.midY()});
}

} // namespace HalvoGameCommon
