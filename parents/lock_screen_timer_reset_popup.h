#pragma once

#include <functional>

#include "ui/popups/vesk_popup_view_cc.h"

// Tells that a new day has brought the whole play time back.
class LockScreenTimerResetPopup : public VeskPopupViewCC
{
public:
    static LockScreenTimerResetPopup* create(Node* parent) { return make<LockScreenTimerResetPopup>(parent); }
    bool init(Node* parent);

    std::function<void()> closeCallback; // when OK has slid it out
};
