#include "ui/buttons/vesk_control.h"

#include "engine/widgets/finger_size.h"
#include "engine/widgets/widget.h"

VeskControl* VeskControl::create()
{
    return make<VeskControl>();
}

bool VeskControl::onTouchBegan(Touch* touch)
{
    if (!isEnabled() || !isTouchInside(touch) || !Widget::isWithinReach(this, touch->getLocation())) return false;
    finger_ = touch->getId();
    setHighlighted(true);
    sendEvents(ControlEvent::touchDown);
    return true;
}

void VeskControl::onTouchMoved(Touch* touch)
{
    if (touch->getId() != finger_) return;
    bool inside = isTouchInside(touch) || isWithinTap(touch), wasInside = isHighlighted();
    if (!isEnabled() || isSelected()) {
        if (wasInside) setHighlighted(false);
        return;
    }
    if (inside != wasInside) setHighlighted(inside);
    if (inside)
        sendEvents(wasInside ? ControlEvent::dragInside : ControlEvent::dragEnter);
    else
        sendEvents(wasInside ? ControlEvent::dragExit : ControlEvent::dragOutside);
}

bool VeskControl::letGo(Touch* touch)
{
    if (touch->getId() != finger_) return false;
    finger_ = kNoFinger;
    setHighlighted(false);
    return true;
}

void VeskControl::onTouchEnded(Touch* touch)
{
    if (!letGo(touch)) return;
    if (!isTouchInside(touch) && !isWithinTap(touch)) return sendEvents(ControlEvent::touchUpOutside);
    Ref<VeskControl> keep(this);
    sendEvents(ControlEvent::touchUpInside);
    auto block = touchUpInsideBlock;
    if (block && isRunning()) block();
}

void VeskControl::onTouchCancelled(Touch* touch)
{
    if (letGo(touch)) sendEvents(ControlEvent::touchCancel);
}
