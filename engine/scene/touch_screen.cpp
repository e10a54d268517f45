#include "engine/scene/touch_screen.h"

#include <algorithm>

#include "engine/scene/director.h"

namespace engine
{

using Phase = EventDispatcher::Phase;

static EventDispatcher* dispatcher()
{
    return Director::getInstance()->getEventDispatcher();
}

void TouchScreen::press(long pointer, Vec2 point)
{
    if (isPressed(pointer)) return;
    int id = 0;
    while (std::any_of(touches_.begin(), touches_.end(), [&](auto& t) { return t.second->getId() == id; })) ++id;
    Ref<Touch> touch = Touch::create(id, point);
    touches_[pointer] = touch;
    dispatcher()->dispatchTouches(Phase::began, {touch});
}

void TouchScreen::move(long pointer, Vec2 point)
{
    auto found = touches_.find(pointer);
    if (found == touches_.end() || found->second->getLocation() == point) return;
    Ref<Touch> touch = found->second;
    touch->moveTo(point);
    dispatcher()->dispatchTouches(Phase::moved, {touch});
}

void TouchScreen::release(long pointer, Vec2 point)
{
    auto found = touches_.find(pointer);
    if (found == touches_.end()) return;
    found->second->moveTo(point);
    end(pointer, Phase::ended);
}

void TouchScreen::cancelAll()
{
    while (!touches_.empty()) end(touches_.begin()->first, Phase::cancelled);
}

void TouchScreen::end(long pointer, Phase phase)
{
    Ref<Touch> touch = touches_[pointer];
    touches_.erase(pointer);
    dispatcher()->dispatchTouches(phase, {touch});
}

} // namespace engine
