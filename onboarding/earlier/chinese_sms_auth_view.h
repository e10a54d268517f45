#pragma once

#include "onboarding/earlier/chinese_account_view.h"

// Verifies a mobile number by a code, and leads on to the sign-up.
class ChineseSMSAuthView : public ChineseAccountView
{
public:
    // The sign-up at once when a number is verified already. An empty callback keeps the former one.
    static VeskPopupViewCC* create(const std::function<void(bool)>& signedIn);
    bool init() override;

private:
    void addCodeButtons();
    void addAgreement();
    void submitPhoneNumber();
    void submitPinNumber();

    VeskTextFieldCC *phoneField_ = nullptr, *codeField_ = nullptr;
    bool codeSent_ = false;
};
