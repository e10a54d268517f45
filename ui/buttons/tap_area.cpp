#include "ui/buttons/tap_area.h"

#include <algorithm>
#include <cmath>

#include "engine/widgets/finger_size.h"
#include "engine/widgets/widget.h"

void TapArea::listen(bool swallow)
{
    auto* listener = TouchListener::create();
    listener->setSwallowTouches(swallow);
    listener->onTouchBegan = [this](Touch* touch) { return press(touch); };
    listener->onTouchMoved = [this](Touch* touch) { move(touch); };
    listener->onTouchEnded = [this](Touch* touch) { letGo(touch); };
    listener->onTouchCancelled = [this](Touch* touch) {
        if (touch->getId() == finger_) giveUpTouch();
    };
    Director::getInstance()->getEventDispatcher()->addListener(listener, this);
}

void TapArea::onExit()
{
    giveUpTouch();
    Node::onExit();
}

bool TapArea::contains(const Touch* touch) const
{
    return Rect(Vec2(), getContentSize()).contains(convertToNodeSpace(touch->getLocation()));
}

bool TapArea::press(Touch* touch)
{
    if (!canPress() || !contains(touch) || !Widget::isWithinReach(this, touch->getLocation())) return false;
    giveUpTouch();
    finger_ = touch->getId();
    stopAllActions();
    onPress();
    tellList(TouchEvent::began, touch);
    return true;
}

void TapArea::tellList(TouchEvent event, Touch* touch)
{
    if (yields_) Widget::interceptAbove(this, event, this, touch);
}

void TapArea::move(Touch* touch)
{
    if (touch->getId() != finger_) return;
    Vec2 way = touch->getLocation() - touch->getStartLocation();
    if (reach_ <= 0)
        onSlide(contains(touch) || isWithinTap(touch));
    else if (std::max(std::abs(way.x), std::abs(way.y)) > reach_ && !isWithinTap(touch))
        giveUpTouch();
    tellList(TouchEvent::moved, touch);
}

void TapArea::giveUpTouch()
{
    if (!isPressed()) return;
    finger_ = kNoFinger;
    onRelease();
}

void TapArea::letGo(Touch* touch)
{
    if (touch->getId() != finger_) return;
    Ref<TapArea> keep(this);
    tellList(TouchEvent::moved, touch);
    bool taps = isPressed() && (contains(touch) || isWithinTap(touch));
    giveUpTouch();
    if (taps && isRunning()) onTap();
}
