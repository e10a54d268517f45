#pragma once

#include "gamekit/simple_jot_plane.h"

// Lies over a problem. What is beneath it is still touched, so a tap leaves no dot, and still read through the red ink.
class ScratchPad : public HalvoGameCommon::SimpleJotPlane
{
public:
    static ScratchPad* create(Size size) { return make<ScratchPad>(size); }
    using SimpleJotPlane::init;
    bool init(Size size);

protected:
    void tapAt(Vec2) override {}
};
