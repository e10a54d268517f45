#include "ui/scribble_pad.h"

#include <algorithm>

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

void ScribblePad::listenTo(Node* target, bool swallow)
{
    auto* dispatcher = Director::getInstance()->getEventDispatcher();
    if (listener) dispatcher->removeListener(listener);
    listener = TouchListener::create();
    listener->setSwallowTouches(swallow);
    listener->onTouchBegan = [this](Touch* touch) {
        if (!isRunning() || !isTouchEnabled() || !drawRect.contains(convertToNodeSpace(touch->getLocation())))
            return false;
        fingers.insert(touch->getId());
        return true;
    };
    listener->onTouchMoved = [this](Touch* touch) {
        if (fingers.contains(touch->getId()))
            moveStroke(clamp(touch->getPreviousLocation()), clamp(touch->getLocation()));
    };
    listener->onTouchEnded = [this](Touch* touch) {
        if (fingers.erase(touch->getId()) == 0) return;
        soundStop();
        endStroke(clamp(touch->getPreviousLocation()), clamp(touch->getLocation()));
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
