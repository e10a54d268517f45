/*
 * Draws a banner in one of two forms: for a guest, buttons to register or log in through a school;
 * for an account, its email and buttons to sign out or change credentials. The view holds no state
 * of its own but its callbacks, and calling initWithState again redraws it from scratch.
 */
#include "parents/earlier/parents_account_view.h"

#include "net/account_manager_cc.h"
#include "parents/common/account_rules.h"
#include "parents/common/looks.h"

using namespace parents;

static constexpr Size kSize{1977, 334};
static constexpr float kRowY = kSize.height - 82;
static constexpr Color kFace{65, 159, 234};

void ParentsAccountView::initWithState(LoginState state)
{
    // Clears the earlier drawing, so the view can be redrawn in place. The state passed in decides
    // the form, without asking the account manager.
    removeAllChildren();
    setContentSize(kSize);
    place(this, createStretched("menu_ui/parents_id_bg.png", kSize), getMiddle(this));
    place(this, Sprite::create("menu_ui/parents_id_element_monster.png"), {kSize.width, 0}, anchor::bottomRight);
    if (state == LoginState::signedIn)
        drawAccount();
    else
        drawGuest();
    if (isDeveloperAccount())
        place(this, createLink("Debug mode enable", {regular, 28}, [] { switchDebugMode(true); }),
              {kSize.width - 280, 50}, anchor::right);
}

void ParentsAccountView::drawGuest()
{
    constexpr ButtonLook kLook{8, 4, kFace, Color::white, Color::white, {bold, 40, palette::paper}};
    place(this, createButton(getAppText("[parents]register"), {450, 88}, kLook, relayTo(registerCallback)), {50, kRowY},
          anchor::left);
    place(this, createLink(getAppText("[parents]school_login"), {regular, 28}, relayTo(schoolLoginCallback)),
          {kSize.width - 44, kRowY}, anchor::right);
}

void ParentsAccountView::drawAccount()
{
    constexpr ButtonLook kLook{5, 2, kFace, Color::white, Color::white, {regular, 30, palette::paper}};
    auto* account = AccountManagerCC::getInstance();
    place(this, Sprite::create("menu_ui/parents_id_element_success.png"), {90, kRowY - 5}, anchor::right);
    place(this, createLine(account->getEmail(), {regular, 40, palette::paper}, {900, 0}), {100, kRowY}, anchor::left);

    float right = kSize.width - 53;
    // Lays buttons out from right to left, with right as the next one's right edge. It starts at
    // 1977 - 53 = 1924; after a width of 205 and a gap of 11, the next button ends at 1708.
    auto add = [&](const std::string& titleKey, float width, Callback tapped) {
        place(this, createButton(getAppText(titleKey), {width, 63}, kLook, std::move(tapped)), {right, kRowY},
              anchor::right);
        right -= width + 11;
    };
    add("[parents]unregister", 205, [this, account] {
        // Signing out comes first, so the callback already finds the account signed out.
        account->signOff(false, true);
        if (signedOutCallback) signedOutCallback();
    });
    // An account used in a school gets the sign-out button alone.
    if (account->isUsedInSchool()) return;
    add("[settings]change_password", 319, relayTo(changePasswordCallback));
    add("[settings]change_email", 385, relayTo(changeEmailCallback));
}
