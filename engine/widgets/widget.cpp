#include "engine/widgets/widget.h"

#include <algorithm>
#include <climits>

#include "engine/scene/director.h"
#include "engine/widgets/finger_size.h"

namespace engine
{

Widget* Widget::create()
{
    return make<Widget>();
}

Widget::Widget()
{
    anchor_ = {0.5f, 0.5f};
}

Widget::~Widget()
{
    for (auto& child : internal_) detach(child, false);
}

bool Widget::init()
{
    createPictures();
    return true;
}

std::vector<Node*> Widget::getDrawnChildren() const
{
    std::vector<Node*> all = Node::getDrawnChildren();
    all.insert(all.end(), internal_.begin(), internal_.end());
    std::stable_sort(all.begin(), all.end(),
                     [](Node* a, Node* b) { return a->getLocalZOrder() < b->getLocalZOrder(); });
    return all;
}

// --- State

void Widget::setTouchEnabled(bool enabled)
{
    touchEnabled_ = enabled;
    if (!enabled) finger_ = kNoFinger;
    if (listener_)
        listener_->setEnabled(enabled);
    else if (enabled)
        listen();
}

void Widget::setSwallowTouches(bool swallow)
{
    swallow_ = swallow;
    if (listener_) listener_->setSwallowTouches(swallow);
}

void Widget::setEnabled(bool enabled)
{
    enabled_ = enabled;
    showState();
}

void Widget::setHighlighted(bool highlighted)
{
    lastingHighlight_ = highlighted;
    light(highlighted);
}

void Widget::light(bool on)
{
    highlighted_ = on;
    if (enabled_) showState();
}

void Widget::showState()
{
    if (!enabled_)
        onPressStateChangedToDisabled();
    else if (highlighted_)
        onPressStateChangedToPressed();
    else
        onPressStateChangedToNormal();
}

// --- Size

void Widget::setContentSize(Size size)
{
    Node::setContentSize(size);
    onSizeChanged();
}

void Widget::setIgnoreContentAdaptWithSize(bool followPicture)
{
    followPicture_ = followPicture;
    if (followPicture) updateContentSize();
}

void Widget::updateContentSize()
{
    if (followPicture_ || getContentSize() == Size()) setContentSize(getPictureSize());
}

// --- Touches

void Widget::listen()
{
    listener_ = TouchListener::create();
    listener_->setSwallowTouches(swallow_);
    listener_->onTouchBegan = [this](Touch* touch) { return press(touch); };
    listener_->onTouchMoved = [this](Touch* touch) {
        if (touch->getId() == finger_) onTouchMoved(touch);
    };
    listener_->onTouchEnded = [this](Touch* touch) {
        if (touch->getId() != finger_) return;
        if (propagate_)
            Widget::interceptTouchEvent(TouchEvent::moved, this, touch); // a list may see only now that it drags
        onTouchEnded(touch);
    };
    listener_->onTouchCancelled = [this](Touch* touch) {
        if (touch->getId() == finger_) onTouchCancelled(touch);
    };
    Director::getInstance()->getEventDispatcher()->addListener(listener_, this);
}

// A second finger takes over from the first.
bool Widget::press(Touch* touch)
{
    if (!onTouchBegan(touch)) return false;
    // The handlers may have switched the touch off or taken the widget away.
    if (touchEnabled_) finger_ = touch->getId();
    if (!isRunning()) letGo();
    return true;
}

void Widget::letGo()
{
    if (finger_ == kNoFinger) return;
    finger_ = kNoFinger;
    if (highlighted_ != lastingHighlight_) light(lastingHighlight_);
}

bool Widget::hitTest(Vec2 worldPoint) const
{
    Affine toWorld = getNodeToWorldTransform();
    if (toWorld.a * toWorld.d == toWorld.b * toWorld.c) return false; // scaled to nothing
    Size size = getContentSize(), field = size;
    if (size.width > 0 && size.height > 0)
        field = {std::max(size.width, leastTouchSize_.width), std::max(size.height, leastTouchSize_.height)};
    return Rect({(size.width - field.width) / 2, (size.height - field.height) / 2}, field)
        .contains(toWorld.inverse() * worldPoint);
}

bool Widget::isWithinReach(const Node* node, Vec2 worldPoint)
{
    if (!node->isVisible()) return false;
    while ((node = node->getParent())) {
        if (!node->isVisible()) return false;
        auto* widget = dynamic_cast<const Widget*>(node);
        if (widget && !widget->letsTouchThrough(worldPoint)) return false;
    }
    return true;
}

bool Widget::onTouchBegan(Touch* touch)
{
    if (!enabled_ || !hitTest(touch->getLocation()) || !isWithinReach(this, touch->getLocation())) return false;
    gaveUp_ = false;
    touchStart_ = touchMove_ = touchEnd_ = touch->getLocation();
    light(true);
    if (propagate_) Widget::interceptTouchEvent(TouchEvent::began, this, touch);
    sendTouchEvent(TouchEvent::began);
    return true;
}

void Widget::onTouchMoved(Touch* touch)
{
    touchMove_ = touch->getLocation();
    bool over = !gaveUp_ && (hitTest(touchMove_) || isWithinTap(touch));
    if (over != highlighted_) light(over);
    if (propagate_) Widget::interceptTouchEvent(TouchEvent::moved, this, touch);
    sendTouchEvent(TouchEvent::moved);
}

void Widget::onTouchEnded(Touch* touch)
{
    bool movedOn = touch->getLocation() != touchMove_;
    bool tapped = highlighted_ && !gaveUp_ && (!movedOn || hitTest(touch->getLocation()) || isWithinTap(touch));
    finishTouch(tapped ? TouchEvent::ended : TouchEvent::cancelled, touch);
}

void Widget::onTouchCancelled(Touch* touch)
{
    finishTouch(TouchEvent::cancelled, touch);
}

void Widget::finishTouch(TouchEvent event, Touch* touch)
{
    Ref<Widget> keep(this);
    touchEnd_ = touch->getLocation();
    bool tapped = event == TouchEvent::ended;
    finger_ = kNoFinger;
    if (tapped) lastingHighlight_ = false;
    light(lastingHighlight_);
    if (propagate_) Widget::interceptTouchEvent(event, this, touch);
    sendTouchEvent(event);
    if (tapped && isRunning()) sendClick();
}

void Widget::giveUpTouch()
{
    if (gaveUp_) return;
    gaveUp_ = true;
    if (highlighted_) light(false);
}

void Widget::interceptTouchEvent(TouchEvent event, TouchedItem* sender, Touch* touch)
{
    interceptAbove(this, event, sender, touch);
}

void Widget::interceptAbove(Node* node, TouchEvent event, TouchedItem* sender, Touch* touch)
{
    while ((node = node->getParent()))
        if (auto* widget = dynamic_cast<Widget*>(node)) return widget->interceptTouchEvent(event, sender, touch);
}

void Widget::sendTouchEvent(TouchEvent event)
{
    Ref<Widget> keep(this);
    if (auto listener = onTouch_) listener(this, event);
}

void Widget::sendClick()
{
    Ref<Widget> keep(this);
    if (auto listener = onClick_) listener(this);
}

// --- Internal children

void Widget::addInternalChild(Node* child, int z, int tag)
{
    if (!child) return;
    Ref<Node> keep(child);
    child->removeFromParent(false);
    if (!attach(child, z, true)) return;
    child->setTag(tag);
    internal_.push_back(child);
    sortByZ(internal_);
    enter(child);
}

Node* Widget::getInternalChildByTag(int tag) const
{
    for (auto& child : internal_)
        if (child->getTag() == tag) return child;
    return nullptr;
}

bool Widget::isInternal(const Node* child) const
{
    return std::any_of(internal_.begin(), internal_.end(), [&](auto& c) { return c.get() == child; });
}

void Widget::removeChild(Node* child, bool cleanup)
{
    if (!isInternal(child)) return Node::removeChild(child, cleanup);
    Ref<Node> keep(child);
    std::erase_if(internal_, [&](auto& c) { return c.get() == child; });
    detach(child, cleanup);
}

void Widget::reorderChild(Node* child, int z)
{
    Node::reorderChild(child, z);
    if (isInternal(child)) sortByZ(internal_);
}

void Widget::onEnter()
{
    auto children = internal_;
    Node::onEnter();
    for (auto& child : children)
        if (child->getParent() == this) child->onEnter();
}

void Widget::onEnterTransitionDidFinish()
{
    auto children = internal_;
    Node::onEnterTransitionDidFinish();
    for (auto& child : children)
        if (child->getParent() == this) child->onEnterTransitionDidFinish();
}

void Widget::onExitTransitionDidStart()
{
    auto children = internal_;
    Node::onExitTransitionDidStart();
    for (auto& child : children)
        if (child->getParent() == this) child->onExitTransitionDidStart();
}

void Widget::onExit()
{
    letGo();
    auto children = internal_;
    Node::onExit();
    for (auto& child : children)
        if (child->getParent() == this) child->onExit();
}

void Widget::cleanup()
{
    auto children = internal_;
    Node::cleanup();
    for (auto& child : children) child->cleanup();
}

void Widget::visit(Renderer& renderer, const Affine& parentToWorld)
{
    if (internal_.empty()) return Node::visit(renderer, parentToWorld);
    Affine toWorld;
    if (!beginVisit(renderer, parentToWorld, toWorld)) return;
    size_t own = 0, other = 0;
    auto visitUpTo = [&](int lastZ) {
        for (;;) {
            auto& others = Node::getChildren();
            Node* a = own < internal_.size() ? internal_[own].get() : nullptr;
            Node* b = other < others.size() ? others[other].get() : nullptr;
            bool ownFirst = a && (!b || a->getLocalZOrder() < b->getLocalZOrder() ||
                                  (a->getLocalZOrder() == b->getLocalZOrder() && a->getArrival() < b->getArrival()));
            Node* next = ownFirst ? a : b;
            if (!next || next->getLocalZOrder() > lastZ) return;
            ++(ownFirst ? own : other);
            next->visit(renderer, toWorld);
        }
    };
    visitUpTo(-1);
    draw(renderer, toWorld);
    visitUpTo(INT_MAX);
}

} // namespace engine
