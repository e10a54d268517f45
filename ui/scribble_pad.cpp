#include "ui/scribble_pad.h"

#include <algorithm>
#include <utility>

#include "engine/scene/director.h"

ScribblePad::~ScribblePad()
{
    if (listener) Director::getInstance()->getEventDispatcher()->removeListener(listener);
}

Vec2 ScribblePad::clamp(Vec2 worldPoint) const
{
    Vec2 point = convertToNodeSpace(worldPoint);
    return {std::clamp(point.x, drawRect.minX(), drawRect.maxX()),
            std::clamp(point.y, drawRect.minY(), drawRect.maxY())};
}

void ScribblePad::follow(Finger& finger, Vec2 worldPoint)
{
    constexpr float kLeastStroke = 16;
    Vec2 to = clamp(worldPoint);
    if (to == finger.at || (!finger.draws && finger.at.distance(to) < kLeastStroke)) return;
    finger.draws = true;
    moveStroke(std::exchange(finger.at, to), to);
}

void ScribblePad::listenTo(Node* target, bool swallow)
{
    auto* dispatcher = Director::getInstance()->getEventDispatcher();
    if (listener) dispatcher->removeListener(listener);
    listener = TouchListener::create();
    listener->setSwallowTouches(swallow);
    listener->onTouchBegan = [this](Touch* touch) {
        if (!isRunning() || !isTouchEnabled() || !drawRect.contains(convertToNodeSpace(touch->getLocation())))
            return false;
        fingers[touch->getId()] = {clamp(touch->getLocation()), false};
        return true;
    };
    listener->onTouchMoved = [this](Touch* touch) {
        if (auto finger = fingers.find(touch->getId()); finger != fingers.end())
            follow(finger->second, touch->getLocation());
    };
    listener->onTouchEnded = [this](Touch* touch) {
        auto finger = fingers.extract(touch->getId());
        if (!finger) return;
        follow(finger.mapped(), touch->getLocation());
        soundStop();
        endStroke();
    };
    listener->onTouchCancelled = [this](Touch* touch) {
        fingers.erase(touch->getId());
        soundStop();
    };
    dispatcher->addListener(listener, target);
}

void ScribblePad::dropStrokes()
{
    fingers.clear();
    soundStop();
}

void ScribblePad::onExit()
{
    dropStrokes();
    Layer::onExit();
}

void ScribblePad::soundStart()
{
    if (soundId < 0) soundId = playSound();
}

void ScribblePad::soundStop()
{
    if (soundId >= 0) stopSound(soundId);
    soundId = -1;
}
