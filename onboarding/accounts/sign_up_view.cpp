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
        _confirmEmailField = addRow("emailRepeat", "confirm email", 700);
        addAgreement();
    }
    _passwordField = addPasswordRow("password", "password", 828);
    _confirmPasswordField = addPasswordRow("repeat", "confirm password", 942);
    shownCallback = [this] { (_confirmEmailField ? _confirmEmailField : _passwordField)->attachKeyboard(); };

    addMainButton(setPasswordMode ? "[button]submit" : "[account]sign up", 156, [this, setPasswordMode] {
        const std::string& password = _passwordField->getString();
        if (!passesChecks({checkPasswordRepeat(password, _confirmPasswordField->getString()), checkPassword(password)}))
            return;
        setPasswordMode ? onSetPasswordPressed() : onSignupPressed();
    });
    addCrossLink(this, kCross, getAppText("[button]Cancel"), {kTextX, 96}, [this] { dismiss(true); });
    return true;
}

void SignUpView::addAgreement()
{
    _agreeSwitch = VeskSwitchButton::create("menu_ui/UserProfile/signin_button_check-off.png",
                                            "menu_ui/UserProfile/signin_button_check-on.png");
    _agreeSwitch->setSelected(true);
    _agreeSwitch->setName("parent");
    place(this, _agreeSwitch, kAgreement, anchor::left);
    Vec2 start = kAgreement + Vec2(_agreeSwitch->getContentSize().width + 10, 0);
    addText(this, getAppText("[msg]signup_agree"), styles::line(48, kSize.width - kAgreement.x - start.x, kGreyText),
            start, anchor::left);
}

void SignUpView::onSignupPressed()
{
    std::string email = VeskUtil::trim(email_);
    if (!passesChecks({checkEmailRepeat(email, VeskUtil::trim(_confirmEmailField->getString())),
                       _agreeSwitch->isSelected() ? "" : "[msg]not parent"}))
        return;
    LoginManagerCC::getInstance()->signupParent(this, email, _passwordField->getString(), closeOnSuccess());
}

void SignUpView::onSetPasswordPressed()
{
    LoginManagerCC::getInstance()->updatePasswordParent(this, email_, _passwordField->getString(), closeOnSuccess());
}
