#pragma once

#include "net/school_manager_cc.h"
#include "school/school_form_view.h"

namespace school
{

// Asks for a cart's classroom code, and makes its children those of the device. It doesn't
// close by itself.
class PasscodeView : public SchoolFormView
{
public:
    static PasscodeView* create(Completion completion, const Cart& cart);
    bool init(Completion completion, const Cart& cart);

private:
    void addKey(const std::string& name, const std::string& title, float fontSize, Size size, Vec2 middle,
                std::function<void()> tapped);
    void addKeypad();
    void sendCode();

    Cart cart_;
    VeskTextFieldCC* code_ = nullptr;
};

} // namespace school
