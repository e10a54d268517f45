#include "school/remote_access_popup.h"

#include <json/value.h>

#include "foundation/fields.h"
#include "foundation/localization_manager.h"
#include "foundation/vesk_font_manager.h"
#include "foundation/vesk_util.h"
#include "net/account_manager_cc.h"
#include "net/network_manager_cc.h"
#include "onboarding/forms/keyboard_lift.h"
#include "onboarding/styles.h"
#include "school/looks.h"
#include "ui/buttons/picture_button.h"
#include "ui/rounded_rect.h"
#include "ui/run_after.h"
#include "ui/text/fitted_text.h"
#include "users/sync_manager_cc.h"
#include "users/user_manager_cc.h"

using namespace Onboarding201910;

static constexpr Size kPanel{1720, 1436};
static constexpr float kX = kPanel.width / 2, kTitleWidth = 913.2f, kTextWidth = 1435.5f;
static constexpr Vec2 kOkPlace{kX, 239};
static constexpr size_t kClassCodeBytes = 10; // any other length is a personal code

static std::string getImage(const std::string& name)
{
    return "miscellaneous/remote_access/" + name + ".png";
}

static VeskLabelV2::Property getTextStyle(float size, Color color, float lineSpacing)
{
    VeskLabelV2::Property style = styles::line(size, kTextWidth, color);
    style.alignment = 1;
    style.lineSpacing = lineSpacing;
    return style;
}

static VeskPushButton* addOkButton(Node* face, std::function<void()> tapped)
{
    VeskPushButton::Property style;
    style.normalImage = getImage("button-confirm-normal");
    style.activeImage = getImage("button-confirm-touched");
    style.fontName = VeskFontManager::getInstance()->getVeskSemiBoldFontName();
    style.fontSize = 80;
    style.fontColor = palette::blue;
    style.activeFontColor = Color::white;
    return addButton(face, "ok", getAppText("[button]OK"), style, kOkPlace, std::move(tapped));
}

RemoteAccessPopup* RemoteAccessPopup::create(Node* parent)
{
    return make<RemoteAccessPopup>(parent);
}

bool RemoteAccessPopup::init(Node* parent)
{
    if (!VeskPopupViewCC::init(parent, Director::getInstance()->getWinSize())) return false;
    panel_ = place(this, RoundedRectV2::create(kPanel, 140, Color::white), getMiddle(this));
    KeyboardLift::addTo(panel_);
    return true;
}

void RemoteAccessPopup::dismiss(bool animated)
{
    replies_.forget();
    VeskPopupViewCC::dismiss(animated);
}

// Once the account has changed, the screen below is out of date until the completion has run.
void RemoteAccessPopup::backKeyPressed()
{
    if (state_ != SignedIn) dismiss(true);
}

void RemoteAccessPopup::onExit()
{
    replies_.forget();
    VeskPopupViewCC::onExit();
}

// --- The faces

void RemoteAccessPopup::setState(State state)
{
    state_ = state;
    busy_ = false;
    panel_->removeChild(face_);
    panel_->addChild(face_ = Node::create());
    if (state == AccountInUse) drawAccountInUse();
    if (state == CodeEntry) drawCodeEntry();
    if (state == SignedIn) drawSignedIn();
}

void RemoteAccessPopup::drawHeading()
{
    auto* close = createPictureButton(getImage("button-coupon-pop-up-close-normal"),
                                      getImage("button-coupon-pop-up-close-touched"), [this] { dismiss(true); });
    place(face_, close, {1570, 1280})->setName("close");
    addText(face_, getAppText("school_remote_access"), styles::line(120, kTitleWidth), {kX, 1224});
    addText(face_,
            getAppText("school_remote_access_description_01") + "\n" +
                getAppText("school_remote_access_description_02"),
            getTextStyle(54, palette::blue, 1.67f), {kX, 1017});
}

void RemoteAccessPopup::drawAccountInUse()
{
    drawHeading();
    addPicture(face_, getImage("image-alert-large"), {kX, 766});
    VeskLabelV2::Property style = getTextStyle(64, palette::orange, 1.41f);
    style.shrinkToFit = false;
    place(face_, createFittedText(getAppText("school_remote_access_description_03"), style, {kTextWidth, 220}),
          {kX, 547});
    addOkButton(face_, [this] { dismiss(true); });
}

void RemoteAccessPopup::drawCodeEntry()
{
    drawHeading();
    VeskEditBox::Property style;
    style.fontName = VeskFontManager::getInstance()->getVeskSemiBoldFontName();
    style.fontSize = 80;
    style.textColor = style.wrongTextColor = style.placeholderColor = palette::blue;
    style.activeTextColor = Color::white;
    style.normalImage = getImage("button-text-box-normal");
    style.activeImage = getImage("button-text-box-normal-touched");
    style.wrongImage = getImage("button-text-box-wrong");
    style.textHAlignment = 1;
    codeBox_ = place(face_, school::createBox("code", "school_remote_access_enter_password", style), {kX, 718});

    Node* disabled = addPicture(face_, getImage("button-confirm-disabled"), kOkPlace);
    addText(disabled, getAppText("[button]OK"), styles::semiBold(styles::line(80, 1000, styles::paleGrey)),
            {getMiddle(disabled).x, 93});
    Node* ok = addOkButton(face_, [this] { sendCode(); });
    ok->setVisible(false);

    codeBox_->textChangedCallback = [this, ok, disabled](std::string text) {
        ok->setVisible(!text.empty());
        disabled->setVisible(text.empty());
        if (text.empty()) return;
        for (char& letter : text)
            if (letter >= 'a' && letter <= 'z') letter = char(letter - 'a' + 'A');
        codeBox_->setString(text);
    };
}

void RemoteAccessPopup::drawSignedIn()
{
    addText(face_, getAppText("[msg]sign in success"), styles::line(120, kTitleWidth), getMiddle(panel_));
    runAfter(this, 0.5f, [this] {
        // Whatever came of it: the home scene tries again, and lets nobody else play meanwhile.
        auto finish = replies_.guard([this](auto&&...) {
            if (auto done = completion) done();
        });
        SyncManagerCC::getInstance()->userDownload(finish, finish);
    });
}

// --- The code

static std::string describeError(const std::string& errorCode)
{
    std::string message = LocalizationManager::getInstance()->getErrorMessageForKey(errorCode);
    VeskUtil::replaceAll(message, "\n", " ");
    return message;
}

static std::string describePersonalCodeError(const std::string& errorCode)
{
    if (errorCode == "CA21") return getAppText("[err]CA06");
    if (errorCode == "CA22")
        return getAppText("school_remote_access_error_01") + " " + getAppText("school_remote_access_error_02");
    return describeError(errorCode);
}

void RemoteAccessPopup::sendCode()
{
    if (std::exchange(busy_, true)) return;
    std::string code = codeBox_->getString();
    bool ofClass = code.size() == kClassCodeBytes;
    auto answered = replies_.guard([this, ofClass](bool succeeded, Json::Value& data) {
        busy_ = false;
        if (succeeded && !fields::getText(data, "accountId").empty() && !fields::getText(data, "userId").empty())
            return signIn(data, !ofClass);
        std::string errorCode = fields::getText(data, "errorCode");
        showError(ofClass ? describeError(errorCode) : describePersonalCodeError(errorCode));
    });
    if (ofClass)
        NetworkManagerCC::getInstance()->classroomClassSigninWithRemoteAccessCode(code, answered);
    else
        NetworkManagerCC::getInstance()->accountSignInRemoteAccess(code, answered);
}

void RemoteAccessPopup::signIn(const Json::Value& reply, bool namesSchool)
{
    auto* account = AccountManagerCC::getInstance();
    account->signIn("", fields::getText(reply, "accountId"), fields::getText(reply, "groupId"), "school", false);
    account->setRemoteAccessInfo(fields::getText(reply, "userId"), namesSchool ? fields::getText(reply, "school") : "",
                                 namesSchool ? fields::getText(reply, "teacher") : "");
    UserManagerCC::getInstance()->setHiddenLocalUser(true);
    setState(SignedIn);
}

void RemoteAccessPopup::showError(const std::string& message)
{
    constexpr float kY = 482, kIconGap = 50, kReadingSeconds = 5;
    codeBox_->setWrong();
    face_->removeChild(face_->getChildByName("error"));
    auto* line = Node::create();
    face_->addChild(line, 0, "error");

    auto* icon = Sprite::create(getImage("image-alert-small"));
    Node* text = addText(line, message, getTextStyle(54, palette::orange, 1.67f), {kX + getMiddle(icon).x, kY});
    place(line, icon, {text->getBoundingBox().minX() - kIconGap, kY});
    VeskUtil::setCascadeOpacityEnabledAll(line);
    line->runAction(act::sequence({act::delay(kReadingSeconds), act::fadeOut(0.2f)}));
}
