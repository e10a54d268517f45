#include "gamekit/input/writing_field.h"

#include <algorithm>
#include <utility>

static constexpr int kNoFinger = -1;

bool WritingField::init(Size size)
{
    setContentSize(size);
    auto* listener = TouchListener::create();
    listener->setSwallowTouches(true);
    listener->onTouchBegan = [this](Touch* touch) { return press(touch); };
    listener->onTouchMoved = [this](Touch* touch) { move(touch); };
    listener->onTouchEnded = listener->onTouchCancelled = [this](Touch* touch) { lift(touch); };
    Director::getInstance()->getEventDispatcher()->addListener(listener, this);
    return true;
}

// What leaves the field goes on along its edge.
Vec2 WritingField::getPlace(const Touch* touch) const
{
    Vec2 point = convertToNodeSpace(touch->getLocation());
    return {std::clamp(point.x, 0.f, getContentSize().width), std::clamp(point.y, 0.f, getContentSize().height)};
}

bool WritingField::press(Touch* touch)
{
    constexpr float kAbove = 40; // a tall digit begins there
    Rect area(0, 0, getContentSize().width, getContentSize().height + kAbove);
    if (!enabled_ || !area.contains(convertToNodeSpace(touch->getLocation()))) return false;
    // The finger that moves first writes, not the hand that rests beside it.
    if (stroke_.size() < 2) {
        finger_ = touch->getId();
        stroke_ = {getPlace(touch)};
    }
    return true;
}

void WritingField::move(Touch* touch)
{
    constexpr float kLeastStroke = 16;
    if (touch->getId() != finger_) return;
    Vec2 from = stroke_.back(), to = getPlace(touch);
    if (stroke_.size() == 1) {
        if (from.distance(to) < kLeastStroke) return;
        onStrokeBegan();
    }
    draw(from, to);
    stroke_.push_back(to);
}

void WritingField::lift(Touch* touch)
{
    if (touch->getId() != finger_) return;
    finger_ = kNoFinger;
    auto stroke = std::exchange(stroke_, {});
    if (stroke.size() < 2) return;
    addStroke(stroke);
    onStrokeEnded();
}

void WritingField::clear()
{
    finger_ = kNoFinger;
    stroke_.clear();
}
