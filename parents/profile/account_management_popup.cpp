#include "parents/profile/account_management_popup.h"

#include "foundation/vesk_analytics.h"
#include "foundation/vesk_device_data_cc.h"
#include "net/account_manager_cc.h"
#include "parents/common/account_rules.h"
#include "parents/common/looks.h"
#include "ui/phone_scale.h"
#include "ui/rounded_rect.h"

using namespace parents;

static constexpr Size kPopup{1054, 780}, kContent{894, 620}, kWarning{800, 600};
static constexpr float kMiddle = kContent.width / 2, kRadius = 50;
static constexpr Pen kTitle{bold, 80, palette::blue}, kText{bold, 36, palette::blue};
static constexpr ButtonLook kLook{5, 3, Color::white, palette::blue, palette::blue, kText};

// "email" for all accounts that sign in with us.
static std::string getProvider()
{
    std::string type = AccountManagerCC::getInstance()->getAccountType();
    return type == "kakao" || type == "google" || type == "apple" ? type : "email";
}

static void addIdentity(Node* content)
{
    constexpr float kY = 438, kLogoHeight = 45;
    const auto* account = AccountManagerCC::getInstance();
    std::string provider = getProvider(), name = account->getEmail();
    if (provider == "kakao" && name == "none") name = account->getAccountId();
    if (provider == "apple") name = VeskDeviceDataCC::getInstance()->supportKey;

    Node* label = place(content, createLine(name, kText, {kContent.width - 280, 100}), {kMiddle, kY});
    auto* logo = Sprite::create("onboarding201910/image-account-info-" + provider + "-logo.png");
    logo->setScale(kLogoHeight / logo->getContentSize().height);
    place(content, logo, {label->getBoundingBox().minX() - 45, kY});
}

bool AccountManagementPopup::init()
{
    if (!VeskPopupViewCC::init(nullptr, kPopup)) return false;
    setScale(getPhoneScale(kPopup));
    setAllowDismissByTouchingOutside(true);
    addChild(RoundedRect::create(kPopup, kRadius, Color::white));
    Node* content = place(this, createBox(kContent), getMiddle(this));
    place(content, createLine(getAppText("parents_account_managetitle"), kTitle, {kContent.width, 0}),
          {kMiddle, kContent.height}, anchor::top);

    if (AccountManagerCC::getInstance()->isRemoteAccess()) {
        place(content, Sprite::create("menu_ui/parents/image-mon.png"), {kMiddle, 280});
    } else {
        addIdentity(content);
        if (getProvider() == "email") addChangeButtons(content);
    }
    auto cancel = [this] {
        VeskAnalytics::trackEvent("vmAccountCancel");
        dismiss(true);
    };
    place(content, createLink(getAppText("parents_account_signout"), kText, [this] { askToSignOut(); }), {0, 0},
          anchor::bottomLeft);
    place(content, createLink(getAppText("[button]Cancel"), kText, cancel), {kContent.width, 0}, anchor::bottomRight);
    return true;
}

void AccountManagementPopup::addChangeButtons(Node* content)
{
    auto add = [&](const std::string& key, float y, const std::string& event, const Callback& next) {
        auto* button = createButton(getAppText(key), {400, 87}, kLook, [this, event, &next] {
            VeskAnalytics::trackEvent(event);
            leaveFor(next);
        });
        place(content, button, {kMiddle, y});
    };
    add("parents_account_changeemail", 310, "vmAccountEmailChange", changeEmailCallback);
    add("parents_account_changepassword", 190, "vmAccountPwChange", changePasswordCallback);
    for (float y : {100.f, 400.f}) addRectangle(content, palette::blue, {0, y, kContent.width, 2});
}

void AccountManagementPopup::leaveFor(std::function<void()> next)
{
    dismiss(false);
    if (next) next();
}

void AccountManagementPopup::askToSignOut()
{
    constexpr Size kButton{250, 100};
    VeskAnalytics::trackEvent("vmAccountSignout");
    auto* warning = VeskPopupViewCC::create(nullptr, kWarning);
    warning->setScale(getPhoneScale(kWarning));
    warning->addChild(RoundedRect::create(kWarning, kRadius, Color::white));
    place(warning, createLine(getAppText("parents_account_signout"), kTitle, {kWarning.width, 0}), {400, 550},
          anchor::top);
    place(
        warning,
        createParagraph(getAppText("warning_signout_description_free"), {bold, 32, palette::blue}, 670, Align::center),
        getMiddle(warning));

    auto cancel = [warning] {
        VeskAnalytics::trackEvent("vmAccountPwchangeCancel");
        warning->dismiss(true);
    };
    auto signOut = [this, warning] {
        signOutSafely([self = Ref<AccountManagementPopup>(this), open = Ref<VeskPopupViewCC>(warning)] {
            if (!open->isRunning()) return;
            VeskAnalytics::trackEvent("vmAccountSignoutComplete");
            AccountManagerCC::getInstance()->signOff(false, true);
            open->dismiss(false);
            self->leaveFor(self->signedOutCallback);
        });
    };
    place(warning, createButton(getAppText("[button]Cancel"), kButton, kLook, cancel), {200, 100});
    place(warning, createButton(getAppText("parents_account_signout"), kButton, kLook, signOut), {600, 100})
        ->setName("confirmSignOut");
    warning->show(this, true);
}
