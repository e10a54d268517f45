/*
 * Turns touches into strokes that stay inside drawRect, with a record for each finger under its
 * touch id. A touch that begins inside creates the record, moves go through follow to moveStroke,
 * and the end decides whether it was a tap. Drawing and sound are left to the subclass.
 */
#include "ui/scribble_pad.h"

#include <algorithm>
#include <utility>

#include "engine/base/clock.h"
#include "engine/scene/director.h"

ScribblePad::~ScribblePad()
{
    if (listener_) Director::getInstance()->getEventDispatcher()->removeListener(listener_);
}

Vec2 ScribblePad::clamp(Vec2 worldPoint) const
{
    Vec2 point = convertToNodeSpace(worldPoint);
    return {std::clamp(point.x, drawRect.minX(), drawRect.maxX()),
            std::clamp(point.y, drawRect.minY(), drawRect.maxY())};
}

void ScribblePad::follow(Finger& finger, Vec2 worldPoint)
{
    Vec2 to = clamp(worldPoint);
    // The least distance counts from the starting point and just until the finger draws. With a
    // leastStroke of 10, a move of 6 is ignored; at 12 from the start the whole 12 are drawn, and
    // after that any change counts.
    if (to == finger.at || (!finger.draws && finger.at.distance(to) < leastStroke)) return;
    finger.draws = true;
    moveStroke(std::exchange(finger.at, to), to);
}

void ScribblePad::listenTo(Node* target, bool swallow)
{
    auto* dispatcher = Director::getInstance()->getEventDispatcher();
    // Otherwise the old target would go on feeding the same fingers.
    if (listener_) dispatcher->removeListener(listener_);
    listener_ = TouchListener::create();
    listener_->setSwallowTouches(swallow);
    listener_->onTouchBegan = [this](Touch* touch) {
        if (!isRunning() || !isTouchEnabled() || !drawRect.contains(convertToNodeSpace(touch->getLocation())))
            return false;
        fingers_[touch->getId()] = {clamp(touch->getLocation()), Clock::getInstance()->getSeconds(), false};
        return true;
    };
    listener_->onTouchMoved = [this](Touch* touch) {
        if (auto finger = fingers_.find(touch->getId()); finger != fingers_.end())
            follow(finger->second, touch->getLocation());
    };
    listener_->onTouchEnded = [this](Touch* touch) {
        constexpr double kLongestTap = 1;
        // A finger forgotten by dropStrokes has no record left, so lifting it neither taps nor
        // ends a stroke.
        auto taken = fingers_.extract(touch->getId());
        if (!taken) return;
        Finger& finger = taken.mapped();
        // The last bit of movement may still turn a tap into a stroke, so it comes before the
        // test.
        follow(finger, touch->getLocation());
        if (!finger.draws && Clock::getInstance()->getSeconds() - finger.since < kLongestTap) tapAt(finger.at);
        soundStop();
        endStroke();
    };
    listener_->onTouchCancelled = [this](Touch* touch) {
        fingers_.erase(touch->getId());
        soundStop();
    };
    dispatcher->addListener(listener_, target);
}

void ScribblePad::dropStrokes()
{
    fingers_.clear();
    soundStop();
}

void ScribblePad::onExit()
{
    dropStrokes();
    Layer::onExit();
}

void ScribblePad::soundStart()
{
    // A sound that already plays is not started twice; after a negative id the next call tries
    // again.
    if (soundId_ < 0) soundId_ = playSound();
}

void ScribblePad::soundStop()
{
    if (soundId_ >= 0) stopSound(soundId_);
    soundId_ = -1;
}
