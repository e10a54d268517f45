#pragma once

#include "gamekit/simple_jot_plane.h"

// Over a problem, to think on in faint red. What lies beneath it is still touched.
inline HalvoGameCommon::SimpleJotPlane* addScratchPad(Node* view)
{
    auto* pad = HalvoGameCommon::SimpleJotPlane::create();
    pad->setup(view->getContentSize(), Color::fromFloats(0.8f, 0, 0, 0.2f));
    pad->setOpacity(80);
    view->addChild(pad, 0, "scratchPad");
    return pad;
}
