#include "gamekit/input/stroke_field.h"

#include <algorithm>
#include <chrono>
#include <optional>

#include "engine/base/background_work.h"
#include "engine/handwriting/digit_reader.h"
#include "engine/handwriting/number_reader.h"

static constexpr int kNoFinger = -1;

bool StrokeField::init(Size size)
{
    setContentSize(size);
    ink_ = DrawNode::create();
    addChild(ink_);

    auto* listener = TouchListener::create();
    listener->setSwallowTouches(true);
    listener->onTouchBegan = [this](Touch* touch) { return press(touch); };
    listener->onTouchMoved = [this](Touch* touch) { move(touch); };
    listener->onTouchEnded = listener->onTouchCancelled = [this](Touch* touch) { lift(touch); };
    Director::getInstance()->getEventDispatcher()->addListener(listener, this);
    scheduleUpdate();
    return true;
}

// --- Writing

// What leaves the field goes on along its edge.
Vec2 StrokeField::getPlace(const Touch* touch) const
{
    Vec2 point = convertToNodeSpace(touch->getLocation());
    return {std::clamp(point.x, 0.f, getContentSize().width), std::clamp(point.y, 0.f, getContentSize().height)};
}

bool StrokeField::press(Touch* touch)
{
    if (!enabled_ || !Rect({}, getContentSize()).contains(convertToNodeSpace(touch->getLocation()))) return false;
    // The finger that moves first writes, not the hand that rests beside it.
    if (stroke_.size() < 2) {
        finger_ = touch->getId();
        stroke_ = {getPlace(touch)};
    }
    return true;
}

void StrokeField::move(Touch* touch)
{
    constexpr float kPenRadius = 16;
    if (touch->getId() != finger_) return;
    Vec2 from = stroke_.back(), to = getPlace(touch);
    if (stroke_.size() == 1) {
        if (from.distance(to) < kPenRadius) return;
        onStrokeBegan();
    }
    ink_->drawSegment(from, to, kPenRadius, Color::white);
    stroke_.push_back(to);
}

void StrokeField::lift(Touch* touch)
{
    if (touch->getId() != finger_) return;
    finger_ = kNoFinger;
    auto stroke = std::exchange(stroke_, {});
    if (stroke.size() < 2) return;
    for (Vec2& point : stroke) point.y = getContentSize().height - point.y;
    page_.add(stroke);
    startReading();
    onStrokeEnded();
}

void StrokeField::clear()
{
    finger_ = kNoFinger;
    stroke_.clear();
    ink_->clear();
    page_.clear();
    reading_ = {};
}

// --- Reading

void StrokeField::startReading()
{
    // The task itself lives until its result is fetched.
    auto read = [page = page_, work = std::make_optional<BackgroundWork>()]() mutable {
        std::string number;
        for (const SketchGlyph& glyph : page.glyphs) number += readNumber(DigitReader::getInstance(), glyph.strokes);
        work.reset();
        return number;
    };
    reading_ = std::async(std::launch::async, std::move(read));
}

void StrokeField::update(float)
{
    constexpr size_t kMostDigits = 4;
    if (reading_.valid() && reading_.wait_for(std::chrono::seconds(0)) == std::future_status::ready)
        onRead(reading_.get().substr(0, kMostDigits));
}
