#include "practice/views/scratch_pad.h"

#include "engine/engine.h"

bool ScratchPad::init(Size size)
{
    constexpr Color kInk{232, 32, 32, 128};
    if (!SimpleJotPlane::init()) return false;
    setup(size, Color::white);
    Ref<Node> strokes(drawNode_);
    removeChild(strokes);
    auto* ink = ClippingNode::create(strokes); // as dark where strokes meet
    ink->addChild(ColorLayer::create(kInk, size));
    addChild(ink);
    return true;
}
