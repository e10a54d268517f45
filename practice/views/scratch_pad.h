#pragma once

#include "gamekit/simple_jot_plane.h"

// Lies over a problem. What is beneath it is still touched, so a tap leaves no dot.
class ScratchPad : public HalvoGameCommon::SimpleJotPlane
{
protected:
    void endStroke(Vec2 from, Vec2 to) override
    {
        if (from != to) SimpleJotPlane::endStroke(from, to);
    }
};

// To think on in faint red.
inline HalvoGameCommon::SimpleJotPlane* addScratchPad(Node* view)
{
    auto* pad = make<ScratchPad>();
    pad->setup(view->getContentSize(), Color::fromFloats(0.8f, 0, 0, 0.2f));
    pad->setOpacity(80);
    view->addChild(pad, 0, "scratchPad");
    return pad;
}
