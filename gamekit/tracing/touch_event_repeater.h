#pragma once

#include <functional>

#include "engine/engine.h"

namespace HalvoGameCommon
{

// Tells a handler of one move of a finger `count` times: of places on its way, and then of the touch itself.
class TouchEventRepeater
{
public:
    TouchEventRepeater(std::function<void(Touch*)> handler, int count) : handler_(std::move(handler)), count_(count) {}
    void operator()(Touch* touch) const;

private:
    std::function<void(Touch*)> handler_;
    int count_;
};

} // namespace HalvoGameCommon
