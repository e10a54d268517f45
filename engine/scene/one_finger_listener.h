#pragma once

#include <optional>

#include "engine/scene/events.h"

namespace engine
{

// For what one finger drags, draws or holds: it hears only of the finger whose touch it has claimed, and is offered no
// other until that is lifted.
class OneFingerListener : public TouchListener
{
public:
    static OneFingerListener* create();

    void letGo() { finger_.reset(); } // the rest of the touch is nothing to it, and another finger may begin

private:
    friend class EventDispatcher;
    std::optional<int> finger_;
};

} // namespace engine
