#pragma once

#include <functional>

#include "engine/widgets/control.h"

// A control that follows the finger pressing it. Its position is its centre.
class VeskControl : public Control
{
public:
    static VeskControl* create();

    std::function<void()> touchUpInsideBlock; // after the event's handlers

    VeskControl() { setIgnoreAnchor(false); }

protected:
    bool onTouchBegan(Touch* touch) override;
    void onTouchMoved(Touch* touch) override;
    void onTouchEnded(Touch* touch) override;
    void onTouchCancelled(Touch* touch) override;

private:
    static constexpr int kNoFinger = -1;
    bool letGo(Touch* touch);

    int finger_ = kNoFinger; // the last one that pressed
};
