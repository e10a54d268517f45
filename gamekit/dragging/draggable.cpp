/*
 * Moves a node by one finger. A touch within the box, widened by `leeway` on each side, asks
 * onPicking, and its answer becomes `held_`, without which the later handlers do nothing.
 */
#include "gamekit/dragging/draggable.h"

#include "engine/scene/one_finger_listener.h"
#include "foundation/vesk_util.h"

namespace HalvoGameCommon
{

bool Draggable::init()
{
    auto* listener = listener_ = engine::OneFingerListener::create();
    listener->setSwallowTouches(true);
    listener->onTouchBegan = [this](Touch* touch) {
        if (!onPicking || VeskUtil::isInvisibleAll(this)) return false;
        Rect box = getBoundingBox();
        Rect reach(box.origin.x - leeway, box.origin.y - leeway, box.size.width + 2 * leeway,
                   box.size.height + 2 * leeway);
        if (!reach.contains(getParent()->convertToNodeSpace(touch->getLocation()))) return false;
        grip_ = convertToNodeSpace(touch->getLocation());
        return held_ = onPicking();
    };
    listener->onTouchMoved = [this](Touch* touch) {
        if (!held_) return;
        Node* parent = getParent();
        // Both touch points pass through the parent, so the step is in the units of the node's
        // position even if the parent is scaled.
        Vec2 next = getPosition() + parent->convertToNodeSpace(touch->getLocation()) -
                    parent->convertToNodeSpace(touch->getPreviousLocation());
        if (range && !range->contains(next)) return;
        setPosition(next);
        if (onMoved) onMoved();
    };
    auto end = [this](const std::function<void()>& tell) {
        // `held_` is cleared before the callback, which therefore sees isHeld() as false. After
        // letGo() neither callback runs.
        if (std::exchange(held_, false) && tell) tell();
    };
    listener->onTouchEnded = [this, end](Touch*) { end(onDropped); };
    listener->onTouchCancelled = [this, end](Touch*) { end(onCancelled); };
    Director::getInstance()->getEventDispatcher()->addListener(listener, this);
    return true;
}

void Draggable::letGo()
{
    held_ = false;
    listener_->letGo();
}

} // namespace HalvoGameCommon
