#pragma once

#include "engine/engine.h"

namespace HalvoGameCommon
{

// A hand that shows where to touch. Its position is the tip of the finger.
class ClickHand : public Node
{
public:
    static ClickHand* create() { return make<ClickHand>(); }
    bool init() override;

    void startAnimation(); // taps for ever
    void stopAnimation();
    void pressAnimation(bool animated);
    void releaseAnimation(bool animated);

private:
    Sprite* hand_ = nullptr;
};

} // namespace HalvoGameCommon
