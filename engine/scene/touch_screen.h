#pragma once

#include <map>

#include "engine/scene/events.h"

namespace engine
{

// Turns pointers (fingers, the mouse, a play script) into touches. The first finger
// on an empty screen gets the id 0.
class TouchScreen
{
public:
    void press(long pointer, Vec2 point);
    void move(long pointer, Vec2 point);
    void release(long pointer, Vec2 point);
    void cancelAll();
    bool isPressed(long pointer) const { return touches_.count(pointer) > 0; }

private:
    void end(long pointer, EventDispatcher::Phase phase);

    std::map<long, Ref<Touch>> touches_;
};

} // namespace engine
