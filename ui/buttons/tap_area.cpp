#include "ui/buttons/tap_area.h"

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
        if (touch->getId() == finger_) giveUp();
    };
    Director::getInstance()->getEventDispatcher()->addListener(listener, this);
}

void TapArea::onExit()
{
    giveUp();
    Node::onExit();
}

bool TapArea::contains(const Touch* touch) const
{
    return Rect(Vec2(), getContentSize()).contains(convertToNodeSpace(touch->getLocation()));
}

bool TapArea::press(Touch* touch)
{
    if (!canPress() || !contains(touch) || !Widget::isShownAt(this, touch->getLocation())) return false;
    giveUp();
    finger_ = touch->getId();
    stopAllActions();
    onPress();
    return true;
}

void TapArea::move(const Touch* touch)
{
    if (touch->getId() != finger_) return;
    if (reach_ <= 0) return onSlide(contains(touch) || isWithinTap(touch));
    Vec2 way = touch->getLocation() - touch->getStartLocation();
    if (std::abs(way.x) > reach_ || std::abs(way.y) > reach_) giveUp();
}

void TapArea::giveUp()
{
    if (!isPressed()) return;
    finger_ = kNoFinger;
    onRelease();
}

void TapArea::letGo(const Touch* touch)
{
    if (touch->getId() != finger_) return;
    Ref<TapArea> keep(this);
    bool inside = contains(touch) || isWithinTap(touch);
    giveUp();
    if (inside && isRunning()) onTap();
}
