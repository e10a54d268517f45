#pragma once

#include <functional>

#include "engine/engine.h"

namespace Memory
{

// Counts tenths of a second while the child is to answer, and tells of each.
class TickTimer : public Node
{
public:
    static TickTimer* addTo(Node* scene, std::function<void(float seconds)> onTick);

    void start(); // from zero
    void stop();
    void reset() { ticks_ = 0; }

    bool isPaused = false;

private:
    std::function<void(float)> onTick_;
    int ticks_ = 0;
};

} // namespace Memory
