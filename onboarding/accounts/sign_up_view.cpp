#include "onboarding/accounts/sign_up_view.h"

#include "foundation/localization_manager.h"
#include "foundation/vesk_util.h"
#include "onboarding/forms/credential_checks.h"
#include "onboarding/styles.h"
#include "ui/buttons/vesk_switch_button.h"

using namespace Onboarding201910;

static constexpr Size kSize{1050, 1382};
static constexpr Vec2 kAgreement{80, 386};

SignUpView* SignUpView::create(const std::string& email, bool setPasswordMode)
{
    return make<SignUpView>(email, setPasswordMode);
}

bool SignUpView::init(const std::string& email, bool setPasswordMode)
{
    if (!(setPasswordMode ? initPanel(kSize, "[title]set password", "[msg]set password")
                          : initPanel(kSize, "[account]sign up", "[msg]sign up")))
        return false;
    setName("SignUpView");
    addAddress(email, setPasswordMode ? 700 : 586);
    if (!setPasswordMode) {
        confirmEmailField_ = addRow("emailRepeat", "confirm email", 700);
        addAgreement();
    }
    passwordField_ = addPasswordRow("password", "password", 828);
    confirmPasswordField_ = addPasswordRow("repeat", "confirm password", 942);
    shownCallback = [this] { (confirmEmailField_ ? confirmEmailField_ : passwordField_)->attachKeyboard(); };

    addMainButton(setPasswordMode ? "[button]submit" : "[account]sign up", 156, [this, setPasswordMode] {
        const std::string& password = passwordField_->getString();
        if (!passesChecks({checkPasswordRepeat(password, confirmPasswordField_->getString()), checkPassword(password)}))
            return;
        setPasswordMode ? onSetPasswordPressed() : onSignupPressed();
    });
    addCrossLink(this, kCross, getAppText("[button]Cancel"), {kTextX, 96}, [this] { dismiss(true); });
    return true;
}

void SignUpView::addAgreement()
{
    agreeSwitch_ = VeskSwitchButton::create("menu_ui/UserProfile/signin_button_check-off.png",
                                            "menu_ui/UserProfile/signin_button_check-on.png");
    agreeSwitch_->setSelected(true);
    agreeSwitch_->setName("parent");
    place(this, agreeSwitch_, kAgreement, anchor::left);
    Vec2 start = kAgreement + Vec2(agreeSwitch_->getContentSize().width + 10, 0);
    addText(this, getAppText("[msg]signup_agree"), styles::line(48, kSize.width - kAgreement.x - start.x, kGreyText),
            start, anchor::left);
}

void SignUpView::onSignupPressed()
{
    std::string email = VeskUtil::trim(email_);
    if (!passesChecks({checkEmailRepeat(email, VeskUtil::trim(confirmEmailField_->getString())),
                       agreeSwitch_->isSelected() ? "" : "[msg]not parent"}))
        return;
    LoginManagerCC::getInstance()->signupParent(this, email, passwordField_->getString(), closeOnSuccess());
}

void SignUpView::onSetPasswordPressed()
{
    LoginManagerCC::getInstance()->updatePasswordParent(this, email_, passwordField_->getString(), closeOnSuccess());
}
