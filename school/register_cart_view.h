#pragma once

#include "ui/popups/vesk_popup_view_cc.h"

// Enters a teacher on a school's device. Still to come.
class RegisterCartView : public VeskPopupViewCC
{
public:
    static RegisterCartView* create(std::function<void(bool)> /*completion*/) { return nullptr; }
};
