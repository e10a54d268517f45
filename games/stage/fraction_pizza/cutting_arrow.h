#pragma once

#include "games/stage/common/segment_drag.h"
#include "games/stage/fraction_pizza/pizza_look.h"

namespace HalvoGameCommon::FractionPizza
{

// Pulled from one end of its line to the other, it cuts.
class CuttingArrow : public Node
{
public:
    bool init(Vec2 from, Vec2 to, float angle, float side);
    void showArrow();
    void hideArrow();

    std::function<void()> onGrabbed, onCancelled, onFinished; // cancelled: it is back at its start

private:
    void showIcon(float fadeTime, float popTime);
    void fadeLine(int opacity);
    void nudge();

    SegmentDrag* handle_ = nullptr;
    Sprite* icon_ = nullptr;
    Node* line_ = nullptr;
    Vec2 from_, to_;
};

} // namespace HalvoGameCommon::FractionPizza
