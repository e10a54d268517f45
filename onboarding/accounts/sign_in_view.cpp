#include "onboarding/accounts/sign_in_view.h"

#include "foundation/localization_manager.h"
#include "onboarding/forms/credential_checks.h"
#include "ui/place.h"

static constexpr Size kSize{1046, 1050};
static constexpr float kLinksY = 86;

SignInView* SignInView::create(const std::string& email)
{
    return make<SignInView>(email);
}

bool SignInView::init(const std::string& email)
{
    if (!initPanel(kSize, "[account]sign in", "[msg]sign in")) return false;
    setName("SignInView");
    addAddress(email, 546);
    VeskTextFieldCC* password = addPasswordRow("password", "password", 660);
    shownCallback = [password] { password->attachKeyboard(); };

    addMainButton("[account]sign in", 120, [this, password] {
        if (!passesChecks({checkPassword(password->getString())})) return;
        LoginManagerCC::getInstance()->loginParent(this, email_, password->getString(), closeOnSuccess());
    });
    addLink(this, "forgot", getAppText("[button]forgot password"), {kTextX, kLinksY}, anchor::left,
            [this] { LoginManagerCC::getInstance()->resetPasswordParent(this, email_, [](bool, auto) {}); });
    addCrossLink(this, kCross, getAppText("[button]Cancel"), {kSize.width - kTextX, kLinksY}, [this] {
        dismiss(true);
    })->setAnchorPoint(anchor::right);
    return true;
}
