#include "onboarding/earlier/chinese_signup_view.h"

#include "foundation/vesk_util.h"
#include "onboarding/forms/credential_checks.h"

ChineseSignupView* ChineseSignupView::create()
{
    return make<ChineseSignupView>();
}

bool ChineseSignupView::init()
{
    if (!initPanel("注册")) return false;
    setName("ChineseSignupView");
    VeskTextFieldCC* emailField = addRow(0, "email", "电子邮箱");
    VeskTextFieldCC* passwordField = addRow(1, "password", "密码");
    VeskTextFieldCC* repeatField = addRow(2, "repeat", "确认密码");
    passwordField->setPasswordEnabled(true);
    repeatField->setPasswordEnabled(true);

    addMainButton(2, "注册", [this, emailField, passwordField, repeatField] {
        std::string email = VeskUtil::trim(emailField->getString()), password = passwordField->getString();
        if (passesChecks(
                {checkEmail(email), checkPassword(password), checkPasswordRepeat(password, repeatField->getString())}))
            LoginManagerCC::getInstance()->signupParent(this, email, password, finishOnSuccess());
    });
    addSignInFooter();
    return true;
}
