// The account at a glance, as the server has it, with the ways to change it.

#include "foundation/app_kvs_manager.h"
#include "foundation/fields.h"
#include "foundation/localization_manager.h"
#include "net/account_manager_cc.h"
#include "net/network_manager_cc.h"
#include "parents/common/account_rules.h"
#include "parents/parents_scene4.h"
#include "profiles/account/account_popup.h"
#include "profiles/account/account_styles.h"
#include "ui/buttons/text_link.h"
#include "ui/text/escape_braces.h"

using accountStyles::line;

// Heights are those of the full panel; one without the e-mail rows is lower by kShortBy.
static constexpr Size kPanel{1599, 1395};
static constexpr float kShortBy = 548, kLeft = 130, kTitleY = 1223, kLinksY = 166, kLinkGap = 175;
static constexpr Vec2 kClose{1414, 1204};
static constexpr float kEmailTop = 1026, kPasswordTop = 753, kPhoneTop = 480, kLonePhoneTop = 512;
// A row, from the middle of its heading down
static constexpr float kValueDrop = 89, kButtonDrop = 90, kRuleDrop = 185;
static constexpr float kValueSize = 70, kValueWidth = 800, kWideValueWidth = 1200, kIconRoom = 100, kButtonX = 1262;
static constexpr Size kRule{1340, 6};

static void showParentsArea()
{
    Director::getInstance()->replaceScene(ParentsScene4::createScene("", ParentsScene4::Profile));
}

static void addLeftText(Node* panel, const std::string& text, const VeskLabelV2::Property& style, Vec2 position)
{
    Onboarding201910::addText(panel, text, style, position, anchor::left);
}

static void addRow(Node* panel, float top, const std::string& headingKey, const std::string& value,
                   const VeskLabelV2::Property& valueStyle, float indent = 0)
{
    addLeftText(panel, getAppText(headingKey), line(42, kValueWidth), {kLeft, top});
    addLeftText(panel, value, valueStyle, {kLeft + indent, top - kValueDrop});
    place(panel, ColorLayer::create(palette::blue, kRule), {kLeft, top - kRuleDrop}, anchor::bottomLeft);
}

static std::string getSignInIcon()
{
    std::string kind = AppKVSManager::getAccountTypeLastSignIn();
    bool hasIcon = kind == "kakao" || kind == "google" || kind == "apple" || kind == "phone";
    return "ui/icon-" + (hasIcon ? kind : "email") + ".png";
}

void AccountPopup::askForAccount()
{
    auto onReply = [this](bool succeeded, Json::Value& reply) {
        if (!succeeded) return draw(NoConnection);
        drawOverview(fields::getText(reply, "email"), fields::getText(reply, "phoneNumber"));
    };
    NetworkManagerCC::getInstance()->accountCheckID(AccountManagerCC::getInstance()->getAccountId(), true,
                                                    replies_.guard(onReply));
}

void AccountPopup::drawOverview(const std::string& email, const std::string& phoneNumber)
{
    AccountManagerCC* accounts = AccountManagerCC::getInstance();
    bool managed = accounts->isAtSchool() || accounts->isRemoteAccess();
    bool showsEmail = !managed && phoneNumber.empty();
    float shift = showsEmail ? 0 : kShortBy;

    drawPanel({kPanel.width, kPanel.height - shift});
    addLeftText(panel_, getAppText("parents_account_managetitle"), line(100, 1100), {kLeft, kTitleY - shift});
    addCloseButton(kClose - Vec2(0, shift), showParentsArea);
    if (showsEmail) addEmailRows(email);
    if (!managed) addPhoneRow(phoneNumber, showsEmail ? kPhoneTop : kLonePhoneTop);

    auto addLink = [this](const std::string& name, const std::string& key, float x, Action whenTapped) {
        auto* link = TextLink::create(getAppText(key), line(60, kValueWidth), std::move(whenTapped));
        link->setName(name);
        return place(panel_, link, {x, kLinksY}, anchor::left);
    };
    Node* signOut = addLink("signOut", "parents_account_signout", kLeft, [accounts] {
        parents::signOutSafely([accounts] {
            accounts->signOff(false, true);
            showParentsArea();
        });
    });
    if (!managed)
        addLink("deleteAccount", "[account]cancel_service_menu", kLeft + signOut->getContentSize().width + kLinkGap,
                goTo(CancelWarning));
}

void AccountPopup::addEmailRows(const std::string& email)
{
    bool hasEmail = !email.empty();
    addRow(panel_, kEmailTop, "[onboard]signup_email",
           hasEmail ? escapeBraces(email) : getAppText("[signin]email_change_desc1"),
           line(kValueSize, kValueWidth, hasEmail ? palette::blue : palette::orange), kIconRoom);
    place(panel_, Sprite::create(getSignInIcon()), {kLeft, kEmailTop - kValueDrop}, anchor::left);
    addButton("changeEmail", hasEmail ? "[signin]email_change_button" : "[onboarding]enter_email",
              accountStyles::rowButton(), {kButtonX, kEmailTop - kButtonDrop}, goTo(hasEmail ? ChangeEmail : AddEmail));
    if (!hasEmail) return;

    addRow(panel_, kPasswordTop, "password", getAppText("[signin]msg_password_guide"), line(kValueSize, kValueWidth));
    addButton("changePassword", "parents_account_changepassword", accountStyles::rowButton(),
              {kButtonX, kPasswordTop - kButtonDrop}, goTo(ChangePassword));
}

void AccountPopup::addPhoneRow(const std::string& phoneNumber, float top)
{
    if (phoneNumber.empty())
        return addRow(panel_, top, "[signin]phone_number", getAppText("[signin]emailmember_phone_block"),
                      line(kValueSize, kWideValueWidth, palette::grey));
    addRow(panel_, top, "[signin]phone_number", "+86)" + escapeBraces(phoneNumber), line(kValueSize, kValueWidth));
    addButton("changePhone", "[signin]verify_code_4digit", accountStyles::rowButton(), {kButtonX, top - kButtonDrop},
              goTo(ConnectPhone));
}
