#pragma once

#include "engine/engine.h"

// Shows over a game how an answer went. Still invisible.
class ReactionViewCC : public Node
{
public:
    void setParticleRate(float /*rate*/) {}
    void launchSuccessStar(Vec2 /*target*/, bool /*gem*/) {}
    void launchFail(bool /*gem*/) {}
    void stop() {}
};
