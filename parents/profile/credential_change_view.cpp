#include "parents/profile/credential_change_view.h"

#include "audio/game_sound_manager.h"
#include "foundation/vesk_analytics.h"
#include "net/account_manager_cc.h"
#include "onboarding/forms/credential_checks.h"
#include "onboarding/forms/keyboard_lift.h"
#include "parents/common/looks.h"
#include "ui/popups/vesk_error_view_cc.h"
#include "ui/rounded_rect.h"
#include "ui/text/vesk_edit_box.h"

using namespace parents;

static constexpr Size kPopup{1360, 1380}, kButton{320, 114};
static constexpr float kLeft = 150, kWidth = kPopup.width - 2 * kLeft, kTop = 1266, kRuleY = 204, kButtonY = 105;
static constexpr float kFirstBoxY = 868, kBoxPitch = 186;

static VeskEditBox* addBox(Node* panel, int row, const std::string& name, const std::string& placeholderKey,
                           bool isSecret)
{
    VeskEditBox::Property style;
    style.fontName = Pen{regular, 50}.getFont();
    style.fontSize = 50;
    style.textColor = style.activeTextColor = palette::ink;
    style.placeholderColor = {127, 127, 127};
    style.normalImage = "onboarding201910/button-change-input-normal.png";
    style.textHAlignment = 1;
    style.width = int(kWidth);

    auto* box = VeskEditBox::create();
    box->initWithInfo(getAppText(placeholderKey), style);
    box->setName(name);
    if (isSecret) box->setPasswordEnabled();
    return place(panel, box, {kLeft, kFirstBoxY - kBoxPitch * float(row)}, anchor::left);
}

bool CredentialChangeView::init(Node* parent, const Form& form)
{
    if (!VeskPopupViewCC::init(parent, kPopup)) return false;
    setAllowDismissByTouchingOutside(true);
    Node* panel = RoundedRect::create(kPopup, 150, Color::white);
    addChild(panel);
    place(panel, createLine(getAppText(form.titleKey), {regular, 80, palette::blue}, {kWidth, 0}), {kLeft, kTop},
          anchor::topLeft);
    place(panel, createLine(AccountManagerCC::getInstance()->getEmail(), {regular, 50}, {kWidth, 0}),
          {kLeft, kTop - 100}, anchor::topLeft);

    passwordBox_ = addBox(panel, 0, "current", "[settings]current_password", true);
    newBox_ = addBox(panel, 1, "new", form.newKey, form.isSecret);
    repeatBox_ = addBox(panel, 2, "repeat", form.repeatKey, form.isSecret);
    passwordBox_->setReturnTarget(newBox_);
    newBox_->setReturnTarget(repeatBox_);

    addButtons(panel, form);
    KeyboardLift::addTo(panel);
    return true;
}

void CredentialChangeView::addButtons(Node* panel, const Form& form)
{
    constexpr ButtonLook kCancel{4, 8, Color::white, palette::grey, palette::ink, {bold, 50}};
    constexpr ButtonLook kChange{4, 8, Color::white, palette::blue, palette::blue, {bold, 50, palette::blue}};
    auto cancel = [this, event = form.cancelEvent] {
        VeskAnalytics::trackEvent(event);
        dismiss(true);
    };
    auto change = [this, event = form.changeEvent] {
        VeskAnalytics::trackEvent(event);
        GameSoundManager::shared()->playGeneralSelectEffect();
        submit(passwordBox_->getString(), newBox_->getString(), repeatBox_->getString());
    };
    addRectangle(panel, {229, 227, 224}, {0, kRuleY, kPopup.width, 2});
    place(panel, createButton(getAppText("[button]Cancel"), kButton, kCancel, cancel),
          {kPopup.width / 2 - 10, kButtonY}, anchor::right);
    place(panel, createButton(getAppText("[settings]change"), kButton, kChange, change),
          {kPopup.width / 2 + 10, kButtonY}, anchor::left)
        ->setName("change");
}

bool CredentialChangeView::passes(std::initializer_list<std::string> faults)
{
    auto fault = std::ranges::find_if_not(faults, &std::string::empty);
    if (fault != faults.end()) VeskErrorViewCC::showCustomAlertWithErrorString(getAppText(*fault));
    return fault == faults.end();
}

LoginManagerCC::Callback CredentialChangeView::closeOnSuccess()
{
    return replies_.guard([this](bool succeeded, LoginManagerCC::LoginResultEnum) {
        if (succeeded) dismiss(true);
    });
}

// --- The address

bool ParentsEmailChangeView::init(Node* parent)
{
    return CredentialChangeView::init(parent,
                                      {"[settings]change_email", "[settings]new_email", "[settings]new_email_confirm",
                                       "vmAccountEmailchangeCancel", "vmAccountEmailchangeComplete", false});
}

void ParentsEmailChangeView::submit(const std::string& password, const std::string& entry, const std::string& repeat)
{
    if (passes({checkEmail(entry), checkEmailRepeat(entry, repeat), checkPassword(password)}))
        LoginManagerCC::getInstance()->changeEmail(parentModal, entry, password, closeOnSuccess());
}

// --- The password

bool ParentsPasswordChangeView::init(Node* parent)
{
    return CredentialChangeView::init(parent, {"[settings]change_password", "[settings]new_password",
                                               "[settings]new_password_confirm", "vmAccountPwhangeCancel",
                                               "vmAccountPwchangeComplete", true});
}

void ParentsPasswordChangeView::submit(const std::string& password, const std::string& entry, const std::string& repeat)
{
    if (passes({checkPasswordRepeat(entry, repeat), checkPassword(entry),
                password.empty() ? "[settings]current_password_missing" : ""}))
        LoginManagerCC::getInstance()->changePassword(parentModal, password, entry, closeOnSuccess());
}
