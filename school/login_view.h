#pragma once

#include "ui/popups/vesk_popup_view_cc.h"

namespace school
{

// Signs a teacher in. Still to come.
class LoginView : public VeskPopupViewCC
{
public:
    static LoginView* create(std::function<void(bool)> /*completion*/) { return nullptr; }
};

} // namespace school
