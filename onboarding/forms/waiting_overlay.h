#pragma once

#include "engine/scene/node.h"

// Darkens the running scene and keeps the touches from it, with a wheel that turns.
class WaitingOverlay : public Node
{
public:
    static WaitingOverlay* show(); // until it is removed, or the scene goes
    bool init() override;
};
