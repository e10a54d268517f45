#include "thinking/area/thinking_scroll_view.h"

static constexpr float kDecisionSeconds = 0.02f, kDecisiveMove = 7;

ThinkingScrollView* ThinkingScrollView::create(Direction direction, Size size)
{
    auto* view = make<ThinkingScrollView>();
    view->setDirection(direction);
    view->setContentSize(size);
    view->setBounceEnabled(true);
    return view;
}

void ThinkingScrollView::setChildScrollView(ThinkingScrollView* child)
{
    childView_ = child;
    child->parentView_ = this;
    child->setPropagateTouchEvents(true);
}

// The outer view always hears of the end, or it would wait for that finger for good.
void ThinkingScrollView::interceptTouchEvent(TouchEvent event, TouchedItem* sender, Touch* touch)
{
    if (parentView_ && (!active_ || event != TouchEvent::moved)) Widget::interceptTouchEvent(event, sender, touch);
    ScrollView::interceptTouchEvent(event, sender, touch);
}

void ThinkingScrollView::handlePress(Touch* touch)
{
    if (tracked_ && tracked_ != touch->getId()) return;
    tracked_ = touch->getId();
    float y = getInnerContainerPosition().y;
    bool isBeyond = y > 0 || y < getContentSize().height - getInnerContainerSize().height;
    active_ = !parentView_ && isAutoScrolling() && isBeyond;
    ScrollView::handlePress(touch);
}

bool ThinkingScrollView::ownsDrag(Vec2 move) const
{
    float seconds = 0;
    for (const Move& earlier : moves_) seconds += earlier.seconds;
    bool isDeciding = seconds < kDecisionSeconds;

    if (parentView_) return !parentView_->active_ && (active_ || (isDeciding && std::abs(move.x) > kDecisiveMove));
    if (childView_ && childView_->active_) return false;
    return active_ || !isDeciding || (move.y > kDecisiveMove && seconds > 0);
}

void ThinkingScrollView::handleMove(Touch* touch)
{
    Vec2 move;
    if (tracked_ != touch->getId() || !getMove(touch, move)) return;
    active_ = ownsDrag(move);
    drag(active_ ? move : Vec2());
}

void ThinkingScrollView::handleRelease(Touch* touch)
{
    if (tracked_ != touch->getId()) return;
    ScrollView::handleRelease(touch);
    active_ = false;
    tracked_.reset();
}

void ThinkingScrollView::startInertia(Vec2 velocity)
{
    if (active_) ScrollView::startInertia(velocity);
}
