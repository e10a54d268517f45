// A new password: for the current one, or for a PIN that comes by e-mail.

#include "foundation/localization_manager.h"
#include "net/account_manager_cc.h"
#include "net/network_manager_cc.h"
#include "onboarding/forms/new_password.h"
#include "profiles/account/account_popup.h"
#include "profiles/account/account_styles.h"
#include "ui/buttons/text_link.h"

using accountStyles::kFormWidth;

static constexpr Size kPanel{1420, 1395};
static constexpr Vec2 kClose{1325, 1295};
static constexpr float kTitleY = 1241, kProofY = 1042, kPasswordY = 824, kRepeatY = 606, kRuleY = 440, kOkY = 251,
                       kLinkY = 83, kTextWidth = 1000;

void AccountPopup::drawPassword()
{
    bool byPin = type_ == PinPassword;
    VeskLabelV2::Property small = accountStyles::line(46, kTextWidth);

    drawPanel(kPanel);
    addText(getAppText("parents_account_changepassword"), accountStyles::line(80, kTextWidth), kTitleY);
    addCloseButton(kClose);
    VeskEditBox* proof = byPin ? addBox("pin", "[signin]pin_number_title", kProofY, kFormWidth)
                               : addBox("current", "[settings]current_password", kProofY, kFormWidth);
    byPin ? proof->setNumericEnabled() : proof->setPasswordEnabled();
    VeskEditBox* passwordBox = addBox("password", "[settings]new_password", kPasswordY, kFormWidth);
    proof->setReturnTarget(passwordBox);
    NewPassword password(passwordBox, addBox("repeat", "[settings]new_password_confirm", kRepeatY, kFormWidth));
    addText(getAppText("[signin]msg_password_rule"), small, kRuleY);
    password.enableWhenRepeated(addSubmitButton("[button]OK", kOkY, kFormWidth, [this, byPin, proof, password] {
        if (password.checkRepeat()) byPin ? resetPassword(proof, password) : changePassword(proof, password);
    }));
    if (byPin) return;

    auto* forgot = TextLink::create(getAppText("[signin]msg_password_forgot"), accountStyles::semiBold(small),
                                    [this] { requestPin(); });
    place(panel_, forgot, {panelCenterX_, kLinkY})->setName("forgot");
}

void AccountPopup::changePassword(VeskEditBox* currentBox, const NewPassword& password)
{
    std::vector<KnownFailure> failures = password.getRuleFailures();
    failures.push_back({"CA06", {currentBox}});
    auto onReply = [this, failures](bool succeeded, Json::Value& reply) {
        if (!succeeded) return reportFailure(reply, failures);
        showNotice(getAppText("[msg]password_changed"));
        draw(ManageAccount);
    };
    NetworkManagerCC::getInstance()->accountChangePassword(currentBox->getString(), password.getString(),
                                                           replies_.guard(onReply));
}

void AccountPopup::resetPassword(VeskEditBox* pinBox, const NewPassword& password)
{
    auto onReply = [this, password](bool succeeded, Json::Value& reply) {
        if (!succeeded) return reportFailure(reply, password.getRuleFailures());
        showNotice(getAppText("[msg]password_changed"));
        removeFromParent();
    };
    NetworkManagerCC::getInstance()->accountChangePasswordWithPin(AccountManagerCC::getInstance()->getEmail(),
                                                                  pinBox->getString(), password.getString(),
                                                                  replies_.guard(onReply));
}

void AccountPopup::requestPin()
{
    TextInput::getInstance()->close();
    auto onReply = [this](bool succeeded, Json::Value& reply) { succeeded ? draw(PinSent) : reportFailure(reply); };
    NetworkManagerCC::getInstance()->accountRequestPin(AccountManagerCC::getInstance()->getEmail(),
                                                       replies_.guard(onReply));
}
