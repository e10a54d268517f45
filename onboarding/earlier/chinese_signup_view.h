#pragma once

#include "onboarding/earlier/chinese_account_view.h"

// Creates an account with an address and a password, once a number is verified.
class ChineseSignupView : public ChineseAccountView
{
public:
    static ChineseSignupView* create();
    bool init() override;
};
