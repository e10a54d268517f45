// Giving an account its first e-mail address, and another one.

#include "foundation/fields.h"
#include "foundation/localization_manager.h"
#include "foundation/vesk_util.h"
#include "net/account_manager_cc.h"
#include "net/network_manager_cc.h"
#include "onboarding/forms/credential_checks.h"
#include "onboarding/forms/form_alerts.h"
#include "profiles/account/account_popup.h"
#include "profiles/account/account_styles.h"

static const KnownFailure kEmailTaken{"CA04", {}, "[signin]email_taken"};

// --- The first address

void AccountPopup::drawNewEmail()
{
    constexpr Size kPanel{1599, 1156};
    constexpr float kTitleY = 954, kMessageY = 725, kMessageRoom = 260, kBoxY = 486, kNextY = 215;
    constexpr int kWidth = 1349;
    constexpr char kTitleKey[] = "popup_page_title11_subtitle1_description1";

    drawPanel(kPanel);
    addText(getAppText(kTitleKey), accountStyles::line(100, kWidth), kTitleY);
    addParagraph(getAppText("[signin]msg_email_required"), accountStyles::paragraph(54, kWidth, palette::ink),
                 kMessageY, kMessageRoom);
    VeskEditBox* box = addBox("newEmail", kTitleKey, kBoxY, kWidth);
    box->setEmailEnabled();
    VeskPushButton* next = addSubmitButton("[button]next", kNextY, kWidth, [this, box] {
        std::string email = box->getString();
        if (std::string fault = checkEmail(email); !fault.empty()) {
            box->setWrong();
            return showNotice(getAppText(fault));
        }
        type_ == EmailRequired ? checkEmailIsFree(email) : connectEmail(email);
    });
    box->textChangedCallback = [box, next](const std::string&) {
        next->setEnable(VeskUtil::emailCheck(box->getString()));
    };
    if (type_ == AddEmail) offerWayOut();
}

void AccountPopup::checkEmailIsFree(const std::string& email)
{
    auto onReply = [this, email](bool succeeded, Json::Value& reply) {
        if (succeeded) return fields::getText(reply, "status") == "AccountNotFound" ? finish(email) : draw(EmailInUse);
        reportFailure(reply);
        offerWayOut();
    };
    NetworkManagerCC::getInstance()->accountCheck(email, "vesk", replies_.guard(onReply),
                                                  replies_.guard([this] { offerWayOut(); }));
}

void AccountPopup::connectEmail(const std::string& email)
{
    auto onReply = [this, email](bool succeeded, Json::Value& reply) {
        if (!succeeded) {
            reportFailure(reply, {kEmailTaken});
            return offerWayOut();
        }
        AccountManagerCC::getInstance()->changeEmail(email);
        showChange();
    };
    NetworkManagerCC::getInstance()->accountConnectEmail(email, replies_.guard(onReply));
}

// A new account needs an address, but only while the server can take one.
void AccountPopup::offerWayOut()
{
    constexpr Vec2 kClose{1504, 1066};
    if (panel_->getChildByName("close")) return;
    addCloseButton(kClose, [this] { type_ == EmailRequired ? finish("none") : removeFromParent(); });
}

// --- Another address

void AccountPopup::drawChangeEmail()
{
    constexpr Size kPanel{1420, 1202};
    constexpr Vec2 kClose{1325, 1101};
    constexpr float kTitleY = 981, kEmailY = 719, kPasswordY = 483, kOkY = 242;
    using accountStyles::kFormWidth;

    drawPanel(kPanel);
    addText(getAppText("[signin]email_change_title"), accountStyles::line(80, 900), kTitleY);
    addCloseButton(kClose);
    VeskEditBox* emailBox = addBox("newEmail", "[onboarding]enter_email", kEmailY, kFormWidth);
    VeskEditBox* passwordBox = addBox("password", "[onboard]signup_password", kPasswordY, kFormWidth);
    emailBox->setEmailEnabled();
    emailBox->setReturnTarget(passwordBox);
    passwordBox->setPasswordEnabled();
    passwordBox->setEnable(false);

    VeskPushButton* ok = addSubmitButton("[button]OK", kOkY, kFormWidth, [this, emailBox, passwordBox] {
        std::string email = emailBox->getString();
        auto onReply = [this, email](bool succeeded, Json::Value& reply) {
            if (!succeeded) return reportFailure(reply, {kEmailTaken, {"CA10", {}, "잘못된 이메일 주소입니다."}});
            AccountManagerCC::getInstance()->changeEmail(email);
            showChange();
        };
        NetworkManagerCC::getInstance()->accountChangeEmail(AccountManagerCC::getInstance()->getAccountId(), email,
                                                            passwordBox->getString(), replies_.guard(onReply));
    });
    emailBox->textChangedCallback = [emailBox, passwordBox](const std::string&) {
        passwordBox->setEnable(VeskUtil::emailCheck(emailBox->getString()));
    };
    passwordBox->textChangedCallback = [ok](const std::string& text) { ok->setEnable(!text.empty()); };
}
