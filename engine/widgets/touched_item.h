#pragma once

namespace engine
{

enum class TouchEvent { began = 0, moved = 1, ended = 2, cancelled = 3 };

// What a finger presses, as the scroll views around it see it.
class TouchedItem
{
public:
    // Someone else follows the finger now: no highlight any more, and no tap.
    virtual void giveUpTouch() = 0;

protected:
    ~TouchedItem() = default;
};

} // namespace engine
