#pragma once

#include "onboarding/accounts/password_view.h"

class VeskSwitchButton;

// Creates an account for an address, or gives its first password to an account without one.
class SignUpView : public PasswordView
{
public:
    static SignUpView* create(const std::string& email, bool setPasswordMode);
    bool init(const std::string& email, bool setPasswordMode);

private:
    void addAgreement();
    void onSignupPressed();
    void onSetPasswordPressed();

    VeskTextFieldCC *passwordField_ = nullptr, *confirmPasswordField_ = nullptr;
    // Only to sign up
    VeskTextFieldCC* confirmEmailField_ = nullptr;
    VeskSwitchButton* agreeSwitch_ = nullptr;
};
