#pragma once

#include <functional>

#include "ui/popups/vesk_popup_view_cc.h"

class VeskLabelV2;

// The rest screen: a sleeping monster, and what is left of the break.
class LockScreenView : public VeskPopupViewCC
{
public:
    static LockScreenView* create(Node* parent) { return make<LockScreenView>(parent); }
    bool init(Node* parent);

    void stopTimer(); // at 00:00

    std::function<void()> closeCallback; // when OK has slid it out

private:
    void addCountdown(Node* panel);

    VeskLabelV2* countdownLabel_ = nullptr;
};
