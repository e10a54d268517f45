#include "engine/widgets/scroll_view.h"

#include <algorithm>
#include <climits>
#include <utility>

#include "engine/base/clock.h"
#include "engine/widgets/finger_size.h"
#include "engine/widgets/scroll_bar.h"

namespace engine
{

static constexpr float kReturnSeconds = 0.4f, kResistanceBeyond = 0.5f;
static constexpr float kShortestMoveSeconds = 1 / 120.f, kRestSeconds = 0.1f, kSlowestFling = 100, kFastestFling = 8000;

// Whatever moves it, the view hears of it.
class ScrollView::Container : public Layout
{
public:
    using Layout::setPosition;
    void setPosition(Vec2 position) override
    {
        if (position == getPosition()) return;
        Layout::setPosition(position);
        if (auto* view = dynamic_cast<ScrollView*>(getParent())) view->containerMoved();
    }
};

ScrollView* ScrollView::create()
{
    return make<ScrollView>();
}

ScrollView::ScrollView() : container_(new Container)
{
    container_->release(); // the reference holds it
    setClippingEnabled(true);
    setPropagateTouchEvents(false);
}

ScrollView::~ScrollView() = default;

bool ScrollView::init()
{
    if (!Layout::init() || !container_->init()) return false;
    addInternalChild(container_, 0);
    container_->setCascadeOpacity(true); // what it holds fades with the view
    setTouchEnabled(true);
    return true;
}

// --- The container

void ScrollView::setInnerContainerSize(Size size)
{
    wantedSize_ = size;
    Size view = getContentSize();
    container_->setContentSize({std::max(size.width, view.width), std::max(size.height, view.height)});
    stopAutoScroll();
    setInnerContainerPosition(positionAt(0));
}

void ScrollView::setContentSize(Size size)
{
    bool changes = size != getContentSize();
    Layout::setContentSize(size);
    if (changes) setInnerContainerSize(wantedSize_);
}

void ScrollView::setInnerContainerPosition(Vec2 position)
{
    container_->setPosition(position);
}

void ScrollView::addChild(Node* child, int z, int tag)
{
    container_->addChild(child, z, tag);
}

void ScrollView::removeChild(Node* child, bool cleanup)
{
    if (child && child->getParent() == this)
        Layout::removeChild(child, cleanup);
    else
        container_->removeChild(child, cleanup);
}

void ScrollView::removeAllChildren(bool cleanup)
{
    container_->removeAllChildren(cleanup);
}

void ScrollView::reorderChild(Node* child, int z)
{
    if (child && child->getParent() == this)
        Layout::reorderChild(child, z);
    else
        container_->reorderChild(child, z);
}

const std::vector<Ref<Node>>& ScrollView::getChildren() const
{
    return container_->getChildren();
}

// A listener may correct the position: that isn't reported again.
void ScrollView::containerMoved()
{
    showBar();
    if (reporting_) return;
    reporting_ = true;
    Ref<ScrollView> keep(this);
    send(Event::containerMoved);
    reporting_ = false;
}

void ScrollView::send(Event event)
{
    Ref<ScrollView> keep(this);
    if (auto listener = onEvent_) listener(this, event);
}

// --- Ways and ends

Vec2 ScrollView::alongDirection(Vec2 v) const
{
    switch (direction_) {
    case Direction::vertical:
        return {0, v.y};
    case Direction::horizontal:
        return {v.x, 0};
    case Direction::none:
        break;
    }
    return {};
}

Vec2 ScrollView::clampToEnds(Vec2 position) const
{
    Vec2 room = Vec2(getContentSize()) - getInnerContainerSize();
    if (direction_ == Direction::vertical) return {position.x, std::clamp(position.y, std::min(room.y, 0.f), 0.f)};
    return {std::clamp(position.x, std::min(room.x, 0.f), 0.f), position.y};
}

Vec2 ScrollView::positionAt(float percent) const
{
    Vec2 room = Vec2(getContentSize()) - getInnerContainerSize();
    if (direction_ == Direction::horizontal) return {room.x * percent / 100, room.y};
    return {0, room.y * (1 - percent / 100)};
}

float ScrollView::getWayToScroll() const
{
    return alongDirection(Vec2(getInnerContainerSize()) - Vec2(getContentSize())).length();
}

void ScrollView::jumpToPercent(float percent)
{
    stopAutoScroll();
    setInnerContainerPosition(positionAt(percent));
}

void ScrollView::scrollToPercent(float percent, float seconds, bool attenuated)
{
    stopAutoScroll();
    motion_ = ScrollMotion::glide(getInnerContainerPosition(), positionAt(percent), seconds, attenuated);
}

bool ScrollView::scrollBy(Vec2 way)
{
    if (!isTouchEnabled() || !isEnabled() || alongDirection(way) == Vec2() || getWayToScroll() == 0) return false;
    stopAutoScroll();
    Vec2 at = getInnerContainerPosition();
    moveContainer(clampToEnds(at + alongDirection(way)) - at);
    return true;
}

void ScrollView::stopAutoScroll()
{
    if (!motion_) return;
    motion_.reset();
    send(Event::autoScrollEnded);
}

void ScrollView::returnFromBeyond()
{
    Vec2 at = getInnerContainerPosition(), home = clampToEnds(at);
    if (at != home) motion_ = ScrollMotion::glide(at, home, kReturnSeconds, true);
}

void ScrollView::moveContainer(Vec2 delta)
{
    if (delta == Vec2()) return;
    setInnerContainerPosition(getInnerContainerPosition() + delta);
    send(Event::scrolling);
}

void ScrollView::onEnter()
{
    Layout::onEnter();
    scheduleUpdate();
}

void ScrollView::update(float seconds)
{
    if (scrollBar_) scrollBar_->pass(seconds);
    Vec2 at = getInnerContainerPosition();
    float way = at.distance(std::exchange(placeBefore_, at));
    speed_ = std::min(way, std::exchange(wayBefore_, way)) / seconds; // a jump is no run
    if (!motion_) return;
    Vec2 next = motion_->step(seconds, at, at != clampToEnds(at));
    bool coasting = motion_->isCoasting(), through = motion_->isThrough();
    if (coasting && !bounce_ && next != clampToEnds(next)) {
        next = clampToEnds(next);
        through = true;
    }
    if (through) motion_.reset();
    moveContainer(next - at);
    if (!through || motion_) return; // a listener may have started another one
    if (coasting) returnFromBeyond();
    if (!motion_) send(Event::autoScrollEnded);
}

// --- Fingers

// Nobody means what passes by under the finger: the list itself takes the touch, and stops.
bool ScrollView::letsTouchThrough(Vec2 worldPoint) const
{
    constexpr float kTapSeconds = 0.2f;
    return speed_ * kTapSeconds <= getTapSlip() && Layout::letsTouchThrough(worldPoint);
}

ScrollView::Finger* ScrollView::findFinger(const Touch* touch)
{
    for (auto& finger : fingers_)
        if (finger.touch->getId() == touch->getId()) return &finger;
    return nullptr;
}

void ScrollView::fingerDown(Touch* touch, bool onItem)
{
    Finger* known = findFinger(touch);
    if (known && known->touch == touch) return;
    if (known) fingers_.erase(fingers_.begin() + (known - fingers_.data())); // its end got lost
    fingers_.push_back({touch, onItem, !onItem, Clock::getInstance()->getSeconds(), getInnerContainerPosition(),
                        touch->getLocation()});
    handlePress(touch);
}

bool ScrollView::stillTaps(const Finger& finger, float way) const
{
    constexpr float kQuickTapSeconds = 0.4f;
    float carried = getInnerContainerPosition().distance(finger.containerWas); // the item, maybe by another finger
    bool isQuick = Clock::getInstance()->getSeconds() - finger.pressedAt <= kQuickTapSeconds;
    bool maySlip = isQuick || getWayToScroll() <= getTapSlip(); // where there is next to nothing to scroll nobody does
    return finger.taps && std::max(way, carried) <= (maySlip ? getTapSlip() : getTapSlipInList());
}

// Whether the finger still taps the item that it pressed.
bool ScrollView::fingerMoved(Touch* touch)
{
    Finger* finger = findFinger(touch);
    if (!finger) return true;
    Vec2 way = alongDirection(convertToNodeSpace(touch->getLocation()) - convertToNodeSpace(touch->getStartLocation()));
    float length = way.length(), slip = getTapSlipInList();
    const bool taps = finger->taps = stillTaps(*finger, length); // the move may end the finger
    if (finger->followed == touch->getLocation()) return taps;
    if (!finger->drags) {
        if (length <= slip) return taps;
        finger->drags = true;
        slipped_ = way * (slip / length);
    }
    handleMove(touch);
    slipped_ = {};
    if (Finger* still = findFinger(touch)) still->followed = touch->getLocation();
    return taps;
}

void ScrollView::fingerUp(Touch* touch)
{
    Finger* finger = findFinger(touch);
    if (!finger) return;
    if (finger->taps) moves_.clear(); // a slip throws nothing
    fingers_.erase(fingers_.begin() + (finger - fingers_.data()));
    handleRelease(touch);
}

void ScrollView::interceptTouchEvent(TouchEvent event, TouchedItem* sender, Touch* touch)
{
    bool released = event == TouchEvent::ended || event == TouchEvent::cancelled;
    if (released) fingerUp(touch);
    if (!isTouchEnabled() || !isEnabled() || direction_ == Direction::none)
        return Layout::interceptTouchEvent(event, sender, touch);
    if (event == TouchEvent::began) fingerDown(touch, true);
    if (event == TouchEvent::moved && !fingerMoved(touch)) sender->giveUpTouch();
}

bool ScrollView::onTouchBegan(Touch* touch)
{
    if (!Layout::onTouchBegan(touch)) return false;
    fingerDown(touch, false);
    return true;
}

void ScrollView::onTouchMoved(Touch* touch)
{
    Layout::onTouchMoved(touch);
    fingerMoved(touch);
}

void ScrollView::onTouchEnded(Touch* touch)
{
    fingerUp(touch);
    Layout::onTouchEnded(touch);
}

void ScrollView::onTouchCancelled(Touch* touch)
{
    fingerUp(touch);
    Layout::onTouchCancelled(touch);
}

// --- The drag

bool ScrollView::getMove(const Touch* touch, Vec2& delta)
{
    Finger* finger = findFinger(touch);
    Affine toWorld = getNodeToWorldTransform();
    if (toWorld.a * toWorld.d == toWorld.b * toWorld.c) return false;
    Affine toView = toWorld.inverse();
    delta = toView * touch->getLocation() - toView * (finger ? finger->followed : touch->getPreviousLocation());
    return true;
}

void ScrollView::handlePress(Touch*)
{
    stopAutoScroll();
    dragging_ = false;
    moves_.clear();
    lastMoveTime_ = Clock::getInstance()->getSeconds();
}

void ScrollView::handleMove(Touch* touch)
{
    Vec2 delta;
    bool isLatest = !fingers_.empty() && fingers_.back().touch->getId() == touch->getId();
    if (isLatest && getMove(touch, delta)) drag(delta);
}

void ScrollView::handleRelease(Touch*)
{
    dragging_ = false;
    Vec2 at = getInnerContainerPosition();
    if (at == clampToEnds(at)) startInertia(getReleaseVelocity());
    if (!motion_) returnFromBeyond();
}

void ScrollView::drag(Vec2 delta)
{
    delta = alongDirection(delta);
    remember(delta);
    if (delta != Vec2()) delta -= slipped_; // or the list would leap
    if (delta == Vec2()) return;

    if (!dragging_) {
        dragging_ = true;
        send(Event::dragBegan);
    }
    stopAutoScroll();
    Vec2 at = getInnerContainerPosition(), next = at + delta;
    if (!bounce_)
        delta = clampToEnds(next) - at;
    else if (next.distance(clampToEnds(next)) > at.distance(clampToEnds(at)))
        delta = delta * kResistanceBeyond;
    moveContainer(delta);
}

// A mouse may report many moves a frame: those count as one.
void ScrollView::remember(Vec2 delta)
{
    double now = Clock::getInstance()->getSeconds();
    float gap = float(now - lastMoveTime_);
    lastMoveTime_ = now;
    if (!moves_.empty() && now - latestMoveBegan_ < kShortestMoveSeconds) {
        moves_.back().delta += delta;
        moves_.back().seconds += gap;
        return;
    }
    if (moves_.size() == kRememberedMoves) moves_.erase(moves_.begin());
    moves_.push_back({delta, gap});
    latestMoveBegan_ = now;
}

Vec2 ScrollView::getReleaseVelocity() const
{
    Vec2 way;
    float seconds = float(Clock::getInstance()->getSeconds() - lastMoveTime_);
    if (seconds > kRestSeconds) return {};
    seconds = 0;
    for (auto move = moves_.rbegin(); move != moves_.rend() && move->seconds <= kRestSeconds; ++move) {
        way += move->delta;
        seconds += move->seconds;
    }
    Vec2 velocity = way / std::max(seconds, 1 / 60.f);
    float speed = velocity.length();
    return speed > kFastestFling ? velocity * (kFastestFling / speed) : velocity;
}

void ScrollView::startInertia(Vec2 velocity)
{
    if (velocity.length() >= kSlowestFling) motion_ = ScrollMotion::coast(velocity);
}

// --- The bar

void ScrollView::setScrollBarEnabled(bool enabled)
{
    barEnabled_ = enabled;
    if (!enabled && scrollBar_) {
        removeInternalChild(scrollBar_);
        scrollBar_ = nullptr;
    }
}

void ScrollView::setScrollBarAutoHide(bool hides)
{
    barHides_ = hides;
    if (scrollBar_) scrollBar_->setAutoHide(hides);
    showBar();
}

void ScrollView::showBar()
{
    if (!barEnabled_ || direction_ == Direction::none) return;
    Size view = getContentSize(), inner = getInnerContainerSize();
    bool vertical = direction_ == Direction::vertical;
    float seen = vertical ? view.height : view.width, whole = vertical ? inner.height : inner.width;
    if (whole <= seen) return;
    if (!scrollBar_) {
        scrollBar_ = ScrollBar::create();
        scrollBar_->setAutoHide(barHides_);
        addInternalChild(scrollBar_, INT_MAX);
    }
    Vec2 at = getInnerContainerPosition();
    float before = vertical ? at.y + whole - seen : -at.x;
    scrollBar_->show(view, vertical, before / whole, seen / whole);
}

} // namespace engine
