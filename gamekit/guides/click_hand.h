#pragma once

#include <functional>

#include "engine/engine.h"

namespace HalvoGameCommon
{

// The seconds that a shown drag takes.
struct DragTiming {
    float beforePress = 0.5f, beforeMove = 0.3f, move = 0.8f, beforeRelease = 0.3f, afterRelease = 0.2f;
};

// A hand that shows where to touch or what to drag. Its position is the tip of the finger.
class ClickHand : public Node
{
public:
    static ClickHand* create() { return make<ClickHand>(); }
    bool init() override;

    void startAnimation(); // taps for ever
    // Between two places in its parent: for ever, or once where there is a `done`.
    void showDrag(Vec2 from, Vec2 to, DragTiming timing = {}, std::function<void()> done = {});
    void stopAnimation();
    void pressAnimation(bool animated);
    void releaseAnimation(bool animated);

private:
    Sprite* hand_ = nullptr;
};

} // namespace HalvoGameCommon
