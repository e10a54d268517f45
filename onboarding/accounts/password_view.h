#pragma once

#include "onboarding/accounts/account_view.h"

// The base of the two popups that take a password for an address that has been checked.
class PasswordView : public AccountView
{
protected:
    static constexpr float kTextX = 144;
    static constexpr char kCross[] = "menu_ui/UserProfile/signin_button_cancel.png";

    bool initPanel(Size size, const std::string& titleKey, const std::string& messageKey);
    // `depth`: of its foot, from the top.
    void addAddress(const std::string& email, float depth);
    VeskTextFieldCC* addRow(const std::string& name, const std::string& placeholderKey, float depth,
                            Color frame = kFieldBlue);
    VeskTextFieldCC* addPasswordRow(const std::string& name, const std::string& placeholderKey, float depth);
    void addMainButton(const std::string& titleKey, float height, std::function<void()> whenPressed);

    std::string email_;
};
