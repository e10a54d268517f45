#include "onboarding/earlier/sign_in_view_china.h"

#include "foundation/localization_manager.h"
#include "foundation/vesk_util.h"
#include "onboarding/earlier/chinese_sms_auth_view.h"
#include "onboarding/forms/credential_checks.h"
#include "ui/place.h"

SignInViewChina* SignInViewChina::create()
{
    return make<SignInViewChina>();
}

bool SignInViewChina::init()
{
    if (!initPanel("登陆")) return false;
    setName("SignInViewChina");
    VeskTextFieldCC* email = addRow(0, "email", "电子邮箱");
    VeskTextFieldCC* password = addRow(1, "password", "密码");
    password->setPasswordEnabled(true);

    addMainButton(1, "登陆", [this, email, password] {
        if (passesChecks({checkEmail(VeskUtil::trim(email->getString())), checkPassword(password->getString())}))
            LoginManagerCC::getInstance()->loginParent(this, email->getString(), password->getString(),
                                                       finishOnSuccess());
    });
    addLink(this, "forgot", getAppText("[button]forgot password"), kBelowSecondRow, anchor::left, [this, email] {
        LoginManagerCC::getInstance()->resetPasswordParent(this, email->getString(), [](bool, auto) {});
    });
    addFooter(1120, "第一次接触柯柯思维吗？", "点击这里注册", [] { return ChineseSMSAuthView::create({}); });
    return true;
}
