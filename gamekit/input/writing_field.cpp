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
    resting_[touch->getId()] = getPlace(touch);
    return true;
}

void WritingField::move(Touch* touch)
{
    constexpr float kLeastStroke = 16;
    Vec2 to = getPlace(touch);
    auto start = resting_.find(touch->getId());
    if (finger_ == kNoFinger && start != resting_.end() && start->second.distance(to) >= kLeastStroke) {
        finger_ = touch->getId();
        stroke_ = {start->second};
        resting_.clear();
        onStrokeBegan();
    }
    if (touch->getId() != finger_) return;
    draw(stroke_.back(), to);
    stroke_.push_back(to);
}

void WritingField::lift(Touch* touch)
{
    resting_.erase(touch->getId());
    if (touch->getId() != finger_) return;
    finger_ = kNoFinger;
    addStroke(std::exchange(stroke_, {}));
    onStrokeEnded();
}

void WritingField::clear()
{
    finger_ = kNoFinger;
    resting_.clear();
    stroke_.clear();
}
