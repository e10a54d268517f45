#include "parents/profile/parents_account_view2.h"

#include "engine/services/key_value_store.h"
#include "foundation/app_kvs_manager.h"
#include "foundation/vesk_analytics.h"
#include "net/account_manager_cc.h"
#include "parents/common/account_rules.h"
#include "parents/common/looks.h"
#include "parents/profile/account_management_popup.h"
#include "profiles/account/account_popup.h"
#include "ui/popups/modal_around.h"

using namespace parents;

static constexpr float kWidth = 1800, kLeft = 45, kGap = 50;
static constexpr float kSchoolRoom = 260; // the school and the teacher hang below the heading
static constexpr Size kEmailView{kWidth, 200}, kButton{455, 83};
static constexpr Color kLightBlue{84, 215, 255};

static AccountManagerCC* account()
{
    return AccountManagerCC::getInstance();
}

static Node* createDescriptionView()
{
    constexpr float kRoomBelow = 150;
    auto* icon = Sprite::create("menu_ui/parents/icon-caution.png");
    Node* view = createBox({kWidth, kRoomBelow + icon->getContentSize().height});
    place(view, icon, {kLeft, kRoomBelow}, anchor::bottomLeft);
    place(view,
          createParagraph(getAppText("parents_profile_signinup_description"), {semiBold, 36, {255, 121, 82}}, 1690),
          icon->getPosition() + getMiddle(icon) + Vec2(35, 24), anchor::topLeft);
    return view;
}

bool ParentsAccountView2::init()
{
    float height = 0;
    if (!account()->isSignedIn())
        height = place(this, createDescriptionView(), {0, kGap}, anchor::bottomLeft)->getBoundingBox().maxY();

    Node* view = createEmailView();
    if (account()->getAccountType() == "classroom") {
        height = account()->isRemoteAccess() ? 240 : 190;
    } else {
        if (account()->isRemoteAccess()) height += kSchoolRoom;
        view->setPositionY(height + kGap);
        height += kEmailView.height + 2 * kGap;
    }
    addChild(view);
    setContentSize({kWidth, height});
    return true;
}

Node* ParentsAccountView2::createEmailView()
{
    Node* view = createBox(kEmailView);
    Node* title =
        place(view, createLine(getAppText("parents_profile_category_title1"), {bold, 48, palette::darkInk}, {355, 200}),
              {kLeft, kEmailView.height}, anchor::topLeft);
    if (account()->isRemoteAccess()) {
        addRemoteAccess(view, title);
    } else if (account()->isSignedIn()) {
        addAccount(view, title);
    } else {
        constexpr ButtonLook kLook{5, 3, kLightBlue, palette::darkInk, palette::ink, {bold, 40, palette::darkInk}};
        place(view,
              createButton(getAppText("parents_profile_signinup_button"), {505, 103}, kLook, relayTo(signInCallback)),
              Vec2(kButton) / 2 + Vec2(kLeft, 0))
            ->setName("signIn");
    }
    return view;
}

static Node* createSettingsButton(Callback open)
{
    return createImageButton("account", "menu_ui/parents/button-setting-normal.png", [open = std::move(open)] {
        VeskAnalytics::trackEvent("vmAccount");
        open();
    });
}

void ParentsAccountView2::addRemoteAccess(Node* view, const Node* title)
{
    place(view, createSettingsButton([this] { showAccountManagementPopup(); }),
          {title->getBoundingBox().maxX() + 30, 220}, anchor::topLeft);
    if (account()->getAccountType() == "classroom") return;

    auto addFact = [&](const std::string& captionKey, const std::string& storedKey, float drop) {
        Vec2 position = title->getPosition() - Vec2(0, drop);
        place(view, createLine(getAppText(captionKey), {regular, 40, kFaint}), position, anchor::left);
        place(view,
              createLine(KeyValueStore::getInstance()->getString(storedKey), {semiBold, 50, palette::blue}, {1400, 0}),
              position - Vec2(0, 65), anchor::left);
    };
    addFact("school_label", "remoteAccessSchool", 140);
    addFact("[teacher]teacher", "remoteAccessTeacher", 314);
    place(view, Sprite::create("menu_ui/parents/image-mon.png"), title->getPosition() + Vec2(1400, -500),
          anchor::bottomLeft);
}

void ParentsAccountView2::addAccount(Node* view, Node* title)
{
    Node* settings = createSettingsButton([this] {
        auto* popup = AccountPopup::create();
        popup->changedCallback = refreshCallback;
        popup->draw(AccountPopup::ManageAccount);
        getScene()->addChild(popup);
        findModalAround(this)->setChildModal(popup);
    });
    place(view, settings, {kLeft + kButton.width, 210}, anchor::topRight);
    if (account()->isUsedInClassroom()) {
        title->setPositionY(140);
        settings->setPositionY(150);
        return;
    }

    std::string phone = AppKVSManager::getCurrentPhoneNumber(), email = account()->getEmail();
    bool hasEmail = email != "none";
    std::string value = !phone.empty() ? phone : hasEmail ? email : getAppText("[signin]email_change_desc1");
    place(view,
          createLine(getAppText(phone.empty() ? "[onboard]signup_email" : "[signin]phone_number"),
                     {bold, 24, palette::grey}),
          {kLeft, 120}, anchor::topLeft);
    place(view, createLine(value, {bold, 36, hasEmail ? palette::blue : palette::orange}, {1400, 0}),
          {kLeft, kButton.height / 2}, anchor::left);
    if (isDeveloperAccount())
        place(view, createLink("Debug mode", {regular, 28}, [] { switchDebugMode(!AppKVSManager::isDebugEnabled()); }),
              {kLeft, -10}, anchor::left);
}

void ParentsAccountView2::showAccountManagementPopup()
{
    auto* popup = AccountManagementPopup::create();
    popup->changeEmailCallback = changeEmailCallback;
    popup->changePasswordCallback = changePasswordCallback;
    popup->signedOutCallback = refreshCallback;
    popup->show(findModalAround(this), false);
}
