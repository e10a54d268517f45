// Signing in and up with a mobile number.

#include "foundation/fields.h"
#include "foundation/vesk_analytics.h"
#include "net/network_manager_cc.h"
#include "onboarding/check_agreement_popup.h"
#include "onboarding/forms/credential_checks.h"
#include "onboarding/forms/new_password.h"
#include "onboarding/forms/phone_code_form.h"
#include "onboarding/onboarding_scene.h"
#include "onboarding/styles.h"
#include "profiles/account/account_popup.h"

namespace Onboarding201910
{

static constexpr float kRowsApart = 226, kOkBelowRule = 161;

static VeskLabelV2::Property getPrefixStyle()
{
    return styles::text(80, palette::hint);
}

PhoneCodeForm* OnboardingScene::addPhoneCodeForm(float numberY, float ruleY, const std::string& events)
{
    auto* form = PhoneCodeForm::create({.box = styles::editBox(),
                                        .askButton = styles::secondButton(),
                                        .okButton = styles::mainButton(),
                                        .prefix = getPrefixStyle(),
                                        .countdown = styles::text(50, palette::orange),
                                        .numberY = numberY,
                                        .askY = numberY - kRowsApart,
                                        .codeY = numberY - 2 * kRowsApart,
                                        .ruleY = ruleY,
                                        .okY = ruleY - kOkBelowRule},
                                       &pageReplies_);
    form->askCallback = [this, form, events](bool again) {
        phoneNumber_ = form->getNumber();
        VeskAnalytics::trackEvent(events + (again ? "Again" : "Receive"));
    };
    form->setPositionX(kCenterX);
    contentNode_->addChild(form);
    return form;
}

// --- By code

void OnboardingScene::showSignInWithSMS()
{
    drawBackButton();
    addTitle("[signin]button_type_pin_number_phone");
    PhoneCodeForm* form = addPhoneCodeForm(1091, 489, "vmPhoneRestoreVerificationNumber");
    form->confirmCallback = [this, form] { form->isNewNumber() ? verifyNewNumber(form) : signInWithCode(form); };
    addLinks({"[signin]phone_signup", "signUpWithPhone", "vmPhoneSignup"},
             {"[signin]signin_diff_method", "selectAccountType", ""}, 100);
}

void OnboardingScene::showSignUpWithPhone()
{
    drawBackButton();
    addTitle("[signin]pin_number_signup");
    PhoneCodeForm* form = addPhoneCodeForm(1076, 459, "vmPhoneSignupVerificationNumber");
    form->knownNumberKey = "[signin]msg_phone_already_enrolled";
    form->confirmCallback = [this, form] { verifyNewNumber(form); };
}

void OnboardingScene::signInWithCode(PhoneCodeForm* form)
{
    auto onReply = [this, form](bool succeeded, Json::Value& reply) {
        if (!succeeded) return form->reportFailure(reply);
        signIn("", reply, "phone");
        VeskAnalytics::trackEvent("vmOnboardSigninPhoneNumberCompelete");
        showPage("finish");
    };
    NetworkManagerCC::getInstance()->accountSigninPhoneNumberWithSMS(phoneNumber_, form->getCode(),
                                                                     pageReplies_.guard(onReply));
    VeskAnalytics::trackEvent("vmPhoneRestoreVerificationNumberConfirm");
}

void OnboardingScene::verifyNewNumber(PhoneCodeForm* form)
{
    auto onReply = [this, form](bool succeeded, Json::Value& reply) {
        succeeded ? signUpWithPhone(generatePassword()) : form->reportFailure(reply);
    };
    NetworkManagerCC::getInstance()->accountVerifySMS(phoneNumber_, form->getCode(), pageReplies_.guard(onReply));
    VeskAnalytics::trackEvent("vmPhoneSignupVerificationNumberConfirm");
}

void OnboardingScene::signUpWithPhone(const std::string& password)
{
    auto* agreement = CheckAgreementPopup::create(this);
    agreement->_signupType = "phone";
    agreement->_signupPhoneNumber = phoneNumber_;
    agreement->_signupPassword = password;
    agreement->show(this, true);
}

// --- By password

void OnboardingScene::showSignInWithPhone()
{
    drawBackButton();
    addTitle("[onboard]signin");
    VeskEditBox* number = PhoneCodeForm::createNumberBox(styles::editBox(), getPrefixStyle());
    number->setPosition(kCenterX, 994);
    contentNode_->addChild(number);
    VeskEditBox* password = addBox("password", "[onboard]signup_password", 763);
    password->setPasswordEnabled();
    number->setReturnTarget(password);

    auto onReply = [this, number, password](bool succeeded, Json::Value& reply) {
        if (succeeded) {
            signIn("", reply, "phone");
            VeskAnalytics::trackEvent("vmOnboardSigninPhoneNumberCompelete");
            showPage("finish");
        } else if (fields::getText(reply, "errorCode") == "CA01") {
            auto* notice = AccountPopup::create();
            addChild(notice);
            notice->draw(AccountPopup::PhoneNotRegistered);
        } else {
            reportFailure(reply, {{"CA32", {number}}, {"CA06", {password}}});
        }
    };
    VeskPushButton* ok = addMainButton("[button]OK", 527, [this, number, password, onReply] {
        phoneNumber_ = PhoneCodeForm::readNumber(number);
        if (phoneNumber_.empty()) return;
        NetworkManagerCC::getInstance()->accountSigninPhoneNumber(phoneNumber_, password->getString(),
                                                                  pageReplies_.guard(onReply));
        VeskAnalytics::trackEvent("vmPhoneSignin");
    });
    ok->setEnable(false);
    password->textChangedCallback = [ok](const std::string& text) { ok->setEnable(!text.empty()); };
}

void OnboardingScene::showSignUpWithPhone2()
{
    drawBackButton();
    addTitle("[signin]pin_number_signup");
    NewPassword password{addBox("password", "[onboard]signup_password", 944),
                         addBox("repeat", "[onboarding]confirm_password", 713)};

    auto onReply = [this, password](bool accepted, Json::Value& reply) {
        accepted ? signUpWithPhone(password.getString()) : password.reportRefusal(reply, this);
    };
    password.enableWhenRepeated(addMainButton("[button]OK", 477, [this, password, onReply] {
        VeskAnalytics::trackEvent("vmPhoneSignupConfirm");
        if (!password.checkRepeat()) return;
        NetworkManagerCC::getInstance()->checkPasswordRequirement(password.getString(), pageReplies_.guard(onReply));
    }));
}

} // namespace Onboarding201910
