#pragma once

#include "onboarding/accounts/password_view.h"

// Asks for the password of an account that exists.
class SignInView : public PasswordView
{
public:
    static SignInView* create(const std::string& email);
    bool init(const std::string& email);
};
