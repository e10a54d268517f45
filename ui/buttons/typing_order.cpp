#include "ui/buttons/typing_order.h"

#include <algorithm>
#include <limits>
#include <memory>
#include <utility>

#include "engine/engine.h"
#include "engine/widgets/widget.h"

static bool isOn(const Node* pad, const Touch* touch)
{
    Vec2 point = pad->convertToNodeSpace(touch->getLocation());
    return Widget::isWithinReach(pad, touch->getLocation()) &&
           std::ranges::any_of(pad->getChildren(), [&](auto& key) { return key->getBoundingBox().contains(point); });
}

void keepTypingOrder(Node* pad)
{
    using Phase = engine::EventDispatcher::Phase;
    constexpr double kOverlap = 0.5; // seconds; what lies there longer is a hand that rests
    struct Press {
        Ref<Touch> touch;
        double at = 0;
    };
    auto* dispatcher = Director::getInstance()->getEventDispatcher();
    auto held = std::make_shared<Press>();
    auto* listener = TouchListener::create();
    listener->onTouchBegan = [=](Touch* touch) {
        if (!isOn(pad, touch)) return false;
        double now = Clock::getInstance()->getSeconds();
        Press earlier = std::exchange(*held, {touch, now});
        if (earlier.touch && now - earlier.at < kOverlap) dispatcher->dispatchTouches(Phase::ended, {earlier.touch});
        return true;
    };
    listener->onTouchEnded = listener->onTouchCancelled = [held](Touch* touch) {
        if (held->touch == touch) *held = {};
    };
    auto* front = Node::create(); // hears of a press before the key does
    pad->addChild(front, std::numeric_limits<int>::max());
    dispatcher->addListener(listener, front);
}
