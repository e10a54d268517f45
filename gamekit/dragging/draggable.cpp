#include "gamekit/dragging/draggable.h"

#include "foundation/vesk_util.h"

namespace HalvoGameCommon
{

bool Draggable::init()
{
    auto* listener = TouchListener::create();
    listener->setSwallowTouches(true);
    listener->onTouchBegan = [this](Touch* touch) {
        if (held_ || !onPicking || VeskUtil::isInvisibleAll(this)) return false;
        if (!getBoundingBox().contains(getParent()->convertToNodeSpace(touch->getLocation()))) return false;
        finger_ = touch->getId();
        grip_ = convertToNodeSpace(touch->getLocation());
        return held_ = onPicking();
    };
    listener->onTouchMoved = [this](Touch* touch) {
        if (!held_ || touch->getId() != finger_) return;
        Node* parent = getParent();
        Vec2 next = getPosition() + parent->convertToNodeSpace(touch->getLocation()) -
                    parent->convertToNodeSpace(touch->getPreviousLocation());
        if (range && !range->contains(next)) return;
        setPosition(next);
        if (onMoved) onMoved();
    };
    auto end = [this](Touch* touch, const std::function<void()>& tell) {
        if (!held_ || touch->getId() != finger_) return;
        held_ = false;
        if (tell) tell();
    };
    listener->onTouchEnded = [this, end](Touch* touch) { end(touch, onDropped); };
    listener->onTouchCancelled = [this, end](Touch* touch) { end(touch, onCancelled); };
    Director::getInstance()->getEventDispatcher()->addListener(listener, this);
    return true;
}

} // namespace HalvoGameCommon
