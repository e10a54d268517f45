#pragma once

#include "onboarding/earlier/chinese_account_view.h"

// Signs in with an address and a password.
class SignInViewChina : public ChineseAccountView
{
public:
    static SignInViewChina* create();
    bool init() override;
};
