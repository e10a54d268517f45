// Signing in and up with an e-mail address and a password.

#include "foundation/fields.h"
#include "foundation/localization_manager.h"
#include "foundation/vesk_analytics.h"
#include "net/network_manager_cc.h"
#include "onboarding/check_agreement_popup.h"
#include "onboarding/forms/credential_checks.h"
#include "onboarding/forms/new_password.h"
#include "onboarding/multiline_label.h"
#include "onboarding/onboarding_scene.h"
#include "onboarding/styles.h"

namespace Onboarding201910
{

static constexpr float kEmailFoot = 994, kPasswordFoot = 788, kRepeatFoot = 582, kNoteWidth = 1577;

bool OnboardingScene::takeEmail(VeskEditBox* box)
{
    accountEmail_ = box->getString();
    std::string fault = checkEmail(accountEmail_);
    if (fault.empty()) return true;
    box->setWrong();
    showNotice(getAppText(fault));
    return false;
}

// --- Signing in

void OnboardingScene::showSignIn()
{
    drawBackButton();
    addTitle("[onboard]signin");
    VeskEditBox* email = addBoxAbove("email", "[onboard]signup_email", kEmailFoot);
    VeskEditBox* password = addBoxAbove("password", "[onboard]signup_password", kPasswordFoot);
    email->setEmailEnabled();
    email->setReturnTarget(password);
    password->setPasswordEnabled();

    VeskPushButton* go =
        addMainButton("[button]GO", 630, [this, email, password] { signInWithPassword(email, password); });
    go->setEnable(false);
    password->textChangedCallback = [go](const std::string& text) { go->setEnable(!text.empty()); };
    addLinks({"[signin]pin_number_signup", "signUp", "vmEmailSignup"},
             {"[signin]button_type_pin_number", "signInWithPin", "vmEmailRestoreFindPw"}, 223);
}

void OnboardingScene::signInWithPassword(VeskEditBox* emailBox, VeskEditBox* passwordBox)
{
    if (!takeEmail(emailBox)) return;
    std::string password = passwordBox->getString();
    if (std::string fault = checkPassword(password); !fault.empty()) {
        passwordBox->setWrong();
        return showError(getAppText(fault));
    }

    auto onReply = [this, emailBox, passwordBox, password](bool succeeded, Json::Value& reply) {
        if (!succeeded)
            return reportFailure(reply, {{"CA01", {emailBox}, "Account not found"},
                                         {"CA03", {}, "Migration failed"},
                                         {"CA06", {passwordBox}, "[msg]wrong password"}});
        signIn(accountEmail_, reply, "personal");
        VeskAnalytics::trackEvent("vmOnboardSigninCompelete");
        if (!fields::getFlag(reply, "passwordExpired")) return showPage("finish");
        password_ = password;
        showPage("changePassword");
    };
    NetworkManagerCC::getInstance()->accountSignIn(accountEmail_, password, "personal", pageReplies_.guard(onReply));
    VeskAnalytics::trackEvent("vmEmailSignin");
}

// --- Signing up

void OnboardingScene::showSignUp()
{
    drawBackButton();
    addTitle("[onboard]signup_1");
    VeskEditBox* email = addBoxAbove("email", "[onboard]signup_email", kEmailFoot);
    VeskEditBox* passwordBox = addBoxAbove("password", "[onboard]signup_password", kPasswordFoot);
    NewPassword password(passwordBox, addBoxAbove("repeat", "[onboarding]confirm_password", kRepeatFoot));
    email->setEmailEnabled();
    email->setReturnTarget(passwordBox);

    auto onPasswordChecked = [this, password](bool accepted, Json::Value& reply) {
        if (!accepted) return password.reportRefusal(reply, this);
        auto* agreement = CheckAgreementPopup::create(this);
        agreement->_signupType = "email";
        agreement->_signupEmail = accountEmail_;
        agreement->_signupPassword = password.getString();
        agreement->show(this, true);
    };
    auto onEmailChecked = [this, password, onPasswordChecked](bool succeeded, Json::Value& reply) {
        if (!succeeded) return reportFailure(reply);
        if (fields::getText(reply, "status") != "AccountNotFound") return showNotice(getAppText("[err]CA04"));
        NetworkManagerCC::getInstance()->checkPasswordRequirement(password.getString(),
                                                                  pageReplies_.guard(onPasswordChecked));
    };
    password.enableWhenRepeated(addMainButton("[class]add_msg_signup", 424, [this, email, password, onEmailChecked] {
        if (!takeEmail(email) || !password.checkRepeat()) return;
        NetworkManagerCC::getInstance()->accountCheck(accountEmail_, "personal", pageReplies_.guard(onEmailChecked));
        VeskAnalytics::trackEvent("vmEmailSignupConfirm");
    }));

    auto* note = MultilineLabel::create();
    note->initWithInfo("• " + getAppText("onboarding_title1_description1"),
                       {.fontSize = 46, .textColor = palette::ink});
    MultilineLabel::scaleToWidth(note, kNoteWidth);
    place(contentNode_, note, {kCenterX, 178});
}

} // namespace Onboarding201910
