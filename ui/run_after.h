#pragma once

#include <functional>

#include "engine/engine.h"

// As an action of the node: it waits while the node is off the screen, and goes with it.
inline void runAfter(Node* node, float seconds, std::function<void()> step)
{
    node->runAction(act::sequence({act::delay(seconds), act::call(std::move(step))}));
}
