#pragma once

#include <optional>

#include "engine/engine.h"

namespace engine
{
class OneFingerListener;
}

namespace HalvoGameCommon
{

// A node that follows one finger which has landed within its box. Its owner says what comes of that.
class Draggable : public Node
{
public:
    std::function<bool()> onPicking; // false: not now
    std::function<void()> onMoved, onDropped;
    std::function<void()> onCancelled; // the finger was taken away: nothing is to be judged
    float leeway = 0;                  // how far beside it a finger may land
    std::optional<Rect> range;         // a step that would take its position out of this is left out

    bool init() override;
    bool isHeld() const { return held_; }
    void letGo();                          // the rest of the touch does nothing
    Vec2 getGrip() const { return grip_; } // where the finger has landed, in its own points

private:
    engine::OneFingerListener* listener_ = nullptr;
    bool held_ = false;
    Vec2 grip_;
};

} // namespace HalvoGameCommon
