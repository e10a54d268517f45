#pragma once

#include "engine/engine.h"

namespace HalvoGameCommon::Flowers
{

// Something in the flower bed that lights up and is tapped. Its box takes the touch.
class BedObject : public Node
{
public:
    virtual void lightUp() = 0; // at its turn in the sequence
    virtual void onStart() = 0; // the child's turn begins
    virtual void onTouch() = 0;
    virtual void onSuccess() = 0;

    void pulse();
    void stopPulse();
    bool isTouchEnabled() const { return touchEnabled_; }

protected:
    static constexpr int kWaitingOpacity = 127;
    static constexpr float kAppearSeconds = 0.2f, kPressedScale = 0.9f;
    static Action* appear(Node* figure); // half transparent

    bool touchEnabled_ = false;
};

} // namespace HalvoGameCommon::Flowers
