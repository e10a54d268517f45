#pragma once

#include "ui/popups/vesk_popup_view_cc.h"

// Where a student at home enters a code. Still to come.
class RemoteAccessPopup : public VeskPopupViewCC
{
public:
    enum State { AccountInUse = 0, CodeEntry = 1, SignedIn = 2 };
    static RemoteAccessPopup* create(Node* /*parent*/) { return nullptr; }
    void setState(State) {}

    std::function<void()> completion; // the student is here
};
