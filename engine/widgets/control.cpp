#include "engine/widgets/control.h"

#include "engine/scene/director.h"

namespace engine
{

Control* Control::create()
{
    return make<Control>();
}

Control::Control() : listener_(TouchListener::create())
{
    listener_->setSwallowTouches(true);
    listener_->onTouchBegan = [this](Touch* touch) { return onTouchBegan(touch); };
    listener_->onTouchMoved = [this](Touch* touch) { onTouchMoved(touch); };
    listener_->onTouchEnded = [this](Touch* touch) { onTouchEnded(touch); };
    listener_->onTouchCancelled = [this](Touch* touch) { onTouchCancelled(touch); };
}

Control::~Control() = default;

bool Control::init()
{
    Size size = getContentSize();
    if (!Layer::init()) return false;
    if (size != Size()) setContentSize(size);
    Director::getInstance()->getEventDispatcher()->addListener(listener_, this);
    return true;
}

// --- Handlers

void Control::addHandler(Handler handler, unsigned events)
{
    handlers_.push_back(std::make_shared<Entry>(Entry{std::move(handler), events}));
}

void Control::sendEvents(unsigned events)
{
    Ref<Control> keep(this);
    bool wasRunning = isRunning();
    for (unsigned bit = 1; bit <= ControlEvent::touchCancel; bit <<= 1) {
        if (!(events & bit)) continue;
        auto handlers = handlers_; // a handler may add some, or take the control away
        for (auto& entry : handlers)
            if ((entry->events & bit) && isRunning() == wasRunning) entry->handler(this, bit);
    }
}

// --- State

void Control::setEnabled(bool enabled)
{
    enabled_ = enabled;
    needsLayout();
}

void Control::setHighlighted(bool highlighted)
{
    highlighted_ = highlighted;
    needsLayout();
}

void Control::setSelected(bool selected)
{
    selected_ = selected;
    needsLayout();
}

bool Control::isTouchInside(const Touch* touch) const
{
    return Rect(Vec2(), getContentSize()).contains(convertToNodeSpace(touch->getLocation()));
}

} // namespace engine
