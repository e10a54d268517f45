/*
 * Turns a finger's movement into progress along a straight line. await() arms the handle, grab()
 * takes a finger, pull() projects its way onto the line and reports the point reached, and either
 * finish() or letGo() ends the hold. After a release before the end the handle still waits and can
 * be taken again; after the end it needs a new await().
 */
#include "games/stage/common/segment_drag.h"

#include <algorithm>

namespace HalvoGameCommon::StageKit
{

static constexpr float kNearEnough = 0.85f; // a finger that took the handle at its front stops short of the end

bool SegmentDrag::init(Size handle)
{
    setContentSize(handle);
    setAnchorPoint({0.5f, 0.5f});
    auto* listener = TouchListener::create();
    listener->setSwallowTouches(true);
    listener->onTouchBegan = [this](Touch* touch) { return grab(touch); };
    listener->onTouchMoved = [this](Touch* touch) { pull(touch); };
    listener->onTouchEnded = [this](Touch*) {
        // When pull() has already finished the line, held_ is false here and letGo() does nothing
        // either.
        if (held_ && share_ > kNearEnough) return finish();
        letGo();
    };
    listener->onTouchCancelled = [this](Touch*) { letGo(); };
    Director::getInstance()->getEventDispatcher()->addListener(listener, this);
    return true;
}

void SegmentDrag::await(Vec2 from, Vec2 to)
{
    setPosition(from);
    end_ = to;
    awaits_ = true;
    held_ = false;
}

bool SegmentDrag::grab(Touch* touch)
{
    // One finger at a time: while the handle is held, a second touch is refused.
    if (!awaits_ || held_ || !getBoundingBox().contains(getParent()->convertToNodeSpace(touch->getLocation())))
        return false;
    held_ = true;
    // Otherwise a tap without movement could be measured by the share of an earlier drag.
    share_ = 0;
    if (onGrabbed) onGrabbed();
    return true;
}

void SegmentDrag::pull(Touch* touch)
{
    if (!held_) return;
    Node* parent = getParent();
    // Measured from where the touch began, so it doesn't matter which part of the handle was
    // taken.
    Vec2 way = parent->convertToNodeSpace(touch->getLocation()) - parent->convertToNodeSpace(touch->getStartLocation());
    Vec2 line = end_ - getPosition();
    // The projection drops sideways movement: on a line of (200, 0) a way of (150, 40) gives 30000
    // / 40000 = 0.75. A line without length counts as done, which also avoids dividing by zero.
    share_ = line == Vec2() ? 1 : std::clamp(way.dot(line) / line.dot(line), 0.f, 1.f);
    if (onMoved) onMoved(getPosition() + line * share_);
    if (share_ == 1) finish();
}

void SegmentDrag::finish()
{
    // Stopping comes first so that the listener can call await() for the next line without having
    // it undone. The copied listener stays intact even if it sets a new onFinished.
    stop();
    if (auto finished = onFinished) finished();
}

void SegmentDrag::letGo()
{
    // Clearing held_ in the same step tells onReleased at most once for each hold.
    if (std::exchange(held_, false) && onReleased) onReleased();
}

} // namespace HalvoGameCommon::StageKit
