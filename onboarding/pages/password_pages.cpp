// The ways to a new password: by a PIN when it is forgotten, and when it has expired.

#include "app/app_controller.h"
#include "foundation/fields.h"
#include "foundation/format_text.h"
#include "foundation/localization_manager.h"
#include "foundation/vesk_analytics.h"
#include "foundation/vesk_util.h"
#include "net/account_manager_cc.h"
#include "net/network_manager_cc.h"
#include "onboarding/forms/new_password.h"
#include "onboarding/onboarding_scene.h"
#include "onboarding/styles.h"
#include "ui/buttons/text_link.h"
#include "ui/popups/vesk_error_view_cc.h"

namespace Onboarding201910
{

static constexpr float kPinTitleY = 1278, kUpperBoxY = 944, kLowerBoxY = 713, kOkY = 477;
static constexpr size_t kShortestPin = 6;

// --- Forgotten

void OnboardingScene::showSignInWithPin()
{
    drawBackButton();
    addTitle("[signin]button_type_pin_number", kPinTitleY);
    VeskEditBox* email = addBox("email", "[onboarding]enter_email", 838);
    email->setEmailEnabled();

    auto onReply = [this](bool succeeded, Json::Value& reply) {
        if (!succeeded) return reportFailure(reply);
        showNotice(getAppText("[signin]msg_pin_email_sent"));
        showPage("signInWithPin2");
    };
    VeskPushButton* ask = addMainButton("[signin]verify_code_request_button", 602, [this, email, onReply] {
        accountEmail_ = email->getString();
        NetworkManagerCC::getInstance()->accountRequestPin(accountEmail_, pageReplies_.guard(onReply));
        VeskAnalytics::trackEvent("vmEmailRestoreVerificationNumberReceive");
    });
    ask->setEnable(false);
    email->textChangedCallback = [ask, email](const std::string&) {
        ask->setEnable(VeskUtil::emailCheck(email->getString())); // without the blank that keyboards add
    };
}

void OnboardingScene::showSignInWithPin2()
{
    drawBackButton();
    addTitle("[signin]button_type_pin_number", kPinTitleY);
    auto* frame = place(contentNode_, NineSlice::create("ui/edit2_disable.png"), {kCenterX, kUpperBoxY});
    frame->setContentSize({styles::kFormWidth, frame->getContentSize().height});
    addText(contentNode_, accountEmail_, styles::line(80, 900), frame->getPosition());
    VeskEditBox* pin = addBox("pin", "[signin]pin_number_input", kLowerBoxY);
    pin->setNumericEnabled();

    auto onReply = [this](bool succeeded, Json::Value& reply) {
        if (!succeeded) return reportFailure(reply);
        signIn(accountEmail_, reply, "personal");
        showPage("signInWithPin3");
    };
    VeskPushButton* ok = addMainButton("[button]OK", kOkY, [this, pin, onReply] {
        pinCode_ = pin->getString();
        NetworkManagerCC::getInstance()->accountSigninWithPin(accountEmail_, pinCode_, pageReplies_.guard(onReply));
        VeskAnalytics::trackEvent("vmEmailRestoreVerificationNumberConfirm");
    });
    ok->setEnable(false);
    pin->textChangedCallback = [ok](const std::string& text) { ok->setEnable(text.size() >= kShortestPin); };
}

void OnboardingScene::showSignInWithPin3()
{
    drawBackButton();
    addTitle("[msg]sign in success", kPinTitleY);
    addMainButton("[onboard]start_davadade", 843, [this] { slideHome(); });
    addButton(contentNode_, "reset", getAppText("[signin]password_reset"), styles::secondButton(), {kCenterX, 602},
              [this] { showPage("changePasswordWithPin"); });
}

void OnboardingScene::showChangePasswordWithPin()
{
    drawBackButton();
    addTitle("[signin]password_reset");
    NewPassword password{addBox("password", "[onboard]signup_password", kUpperBoxY),
                         addBox("repeat", "[onboarding]confirm_password", kLowerBoxY)};

    auto onReply = [this, password](bool succeeded, Json::Value& reply) {
        succeeded ? showPage("finish") : reportFailure(reply, password.getRuleFailures());
    };
    password.enableWhenRepeated(addMainButton("[button]OK", kOkY, [this, password, onReply] {
        if (!password.checkRepeat()) return;
        NetworkManagerCC::getInstance()->accountChangePasswordWithPin(
            AccountManagerCC::getInstance()->getEmail(), pinCode_, password.getString(), pageReplies_.guard(onReply));
    }));
}

// --- Expired

void OnboardingScene::showChangePassword()
{
    constexpr float kTextWidth = 1360; // between the clouds
    addText(contentNode_, getAppText("[msg]password_change"), styles::line(100, 1560), {kCenterX, 1302});
    VeskLabelV2::Property style = styles::line(60, kTextWidth);
    style.alignment = 1;
    addText(contentNode_, fillText(getAppText("[msg]password_12months_2"), {"12"}), style, {kCenterX, 1153});
    NewPassword password{addBoxAbove("password", "[onboard]signup_password", 827),
                         addBoxAbove("repeat", "[onboard]signup_password_verify", 621)};

    auto onChanged = [password](bool succeeded, Json::Value& reply) {
        if (succeeded) return AppController::getInstance()->handleTransitionToTitlePage();
        password.setWrong();
        VeskErrorViewCC::showAlertWithErrorCode(fields::getText(reply, "errorCode"));
    };
    auto onChecked = [this, password, onChanged](bool accepted, Json::Value& reply) {
        if (!accepted) return password.reportRefusal(reply, this);
        NetworkManagerCC::getInstance()->accountChangePassword(password_, password.getString(),
                                                               pageReplies_.guard(onChanged));
    };
    addButton(contentNode_, "ok", getAppText("[settings]change"), styles::confirmButton(), {kCenterX, 463},
              [this, password, onChecked] {
                  if (!password.checkRepeat()) return;
                  NetworkManagerCC::getInstance()->checkPasswordRequirement(password.getString(),
                                                                            pageReplies_.guard(onChecked));
              });

    auto* later = TextLink::create(getAppText("[button]not now"), style, [this] {
        NetworkManagerCC::getInstance()->accountChangePasswordLater(pageReplies_.guard(
            [](bool, Json::Value&) { AppController::getInstance()->handleTransitionToTitlePage(); }));
    });
    later->setAnchorPoint(anchor::middle);
    later->setPosition(kCenterX, 156);
    contentNode_->addChild(later, 0, "later");
}

} // namespace Onboarding201910
