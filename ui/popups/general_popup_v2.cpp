#include "ui/popups/general_popup_v2.h"

#include <json/value.h>

#include "engine/services/key_value_store.h"
#include "foundation/fields.h"
#include "foundation/localization_manager.h"
#include "foundation/spine_util.h"
#include "foundation/vesk_analytics.h"
#include "foundation/vesk_font_manager.h"
#include "net/classroom_manager.h"
#include "net/network_manager_cc.h"
#include "onboarding/bridges/social_login.h"
#include "onboarding/kakao_login_guide_popup.h"
#include "ui/buttons/picture_button.h"
#include "ui/buttons/vesk_shift_button_cc.h"
#include "ui/palette.h"
#include "ui/place.h"
#include "ui/popups/answer_button.h"
#include "ui/popups/message_panel.h"
#include "ui/skeleton_steps.h"
#include "ui/text/line_label.h"
#include "ui/text/vesk_edit_box.h"

static constexpr int kPopupZ = 9999;

GeneralPopupV2* GeneralPopupV2::create()
{
    return make<GeneralPopupV2>();
}

void GeneralPopupV2::alert(const std::string& message, std::function<void()> callback, Node* parent)
{
    auto* popup = create();
    popup->message = message;
    popup->callback = std::move(callback);
    popup->draw(Alert);
    (parent ? parent : Director::getInstance()->getRunningScene())->addChild(popup);
}

void GeneralPopupV2::confirm(const std::string& message, std::function<void()> callback)
{
    auto* popup = create();
    popup->message = message;
    popup->callback = std::move(callback);
    popup->draw(Confirm);
    Director::getInstance()->getRunningScene()->addChild(popup);
}

void GeneralPopupV2::getErrorMessageAndAlert(const std::string& errorCode)
{
    alert(LocalizationManager::getInstance()->getErrorMessageForKey(errorCode), {});
}

void GeneralPopupV2::draw(Type newType)
{
    type = newType;
    setContentSize(Director::getInstance()->getWinSize());
    setLocalZOrder(kPopupZ);
    addChild(createTouchArea(getContentSize()));
    switch (type) {
    case NoInternet:
        return drawNoInternet();
    case KakaoConnectBanner:
        return drawKakaoConnectBanner();
    case KakaoConnectPopup:
        return drawKakaoConnectPopup();
    case ChangeLanguage:
        return drawChangeLanguage();
    case SwitchClass:
        return drawSwitchClass();
    case Alert:
    case Confirm:
        return drawMessage();
    }
}

void GeneralPopupV2::addDim(int alpha)
{
    constexpr float kBeyond = 100; // whatever way the popup is moved
    Vec2 margin(kBeyond, kBeyond);
    auto* dim = ColorLayer::create(Color::black.withAlpha(alpha), Size(Vec2(getContentSize()) + margin * 2));
    dim->setPosition(Vec2() - margin);
    addChild(dim);
}

void GeneralPopupV2::leave()
{
    auto next = std::move(callback);
    removeFromParent();
    if (next) next();
}

// --- Messages

void GeneralPopupV2::drawNoInternet()
{
    addDim(153);
    auto* notice = MessagePanel::createNotice("alert_internet_connection_title", "alert_internet_connection_desc");
    notice->addOkButton([this] { leave(); });
    addChild(panel = notice);
}

void GeneralPopupV2::drawMessage()
{
    constexpr float kMessageY = 395, kRoom = 375, kLarge = 330, kSmaller = 0.8f, kGap = 20;
    addDim(153);
    auto* box = MessagePanel::create({1000, 820});
    addChild(panel = box);
    box->addWarningSign();
    box->addRule();
    auto style = MessagePanel::getMessageStyle(60, 1.4f, 800);
    style.highlightFontSize = 50;
    float middle = box->getContentSize().width / 2;
    auto* text = box->addText(message, style, {middle, kMessageY}, kRoom);
    if (text->getContentSize().height > kLarge) text->setScale(kSmaller);

    auto* ok = box->addOkButton([this] { leave(); });
    if (type == Alert) return;
    auto* cancel = box->addButton("[button]CANCEL", MessagePanel::getCancelStyle(), ok->getPosition() - Vec2(kGap, 0),
                                  [this] { removeFromParent(); });
    cancel->setAnchorPoint({1, 0.5f});
    ok->setAnchorPoint({0, 0.5f});
    ok->setPositionX(middle + kGap);
}

// --- Change of language

void GeneralPopupV2::drawChangeLanguage()
{
    constexpr Size kPanel{1240, 760};
    constexpr float kTextY = 480, kTextWidth = 1000, kGap = 20, kButtonY = 160;
    addDim(216);
    auto* box = MessagePanel::create(kPanel);
    addChild(panel = box);
    panel->setPositionY(panel->getPositionY() - getContentSize().height);
    float middle = kPanel.width / 2;
    box->addText(getAppText("[description]changeLanguage"), MessagePanel::getMessageStyle(70, 1.4f, kTextWidth),
                 {middle, kTextY}, kPanel.height / 2);

    auto* cancel = createAnswerButton(getAppText("[button]CANCEL"), false, [this] { removeFromParent(); });
    auto* ok = createAnswerButton(getAppText("[button]OK"), true, [this] {
        if (auto change = secondCallback) change();
    });
    place(box, cancel, {middle - kGap, kButtonY}, anchor::right);
    place(box, ok, {middle + kGap, kButtonY}, anchor::left);
}

void GeneralPopupV2::open()
{
    if (type == ChangeLanguage) panel->runAction(act::moveTo(0.2f, getMiddle(this)));
}

// --- Invitation to connect the account

void GeneralPopupV2::drawKakaoConnectBanner()
{
    const std::string folder = "event/20220525_kakao_connect/";
    skeleton =
        SpineUtil::createSkeletonAnimation(folder + "banner_popup_kakao.json", folder + "banner_popup_kakao.atlas");
    skeleton->setPosition(getMiddle(this));
    addChild(skeleton);
    playThenLoop(skeleton, 0, "open", "idle");

    auto addButton = [&](const std::string& image, const std::string& bone, std::function<void()> whenTapped) {
        auto* picture = Sprite::create(folder + image);
        skeleton->addChild(picture);
        SpineUtil::runActionNodeWithBone(skeleton, bone, picture, {}, 0, true);
        picture->addChild(createTouchArea(picture->getContentSize(), std::move(whenTapped)), 0, bone);
    };
    addButton("btn_close.png", "attachpoint_close", [this] { close(); });
    addButton("btn_connect.png", "attachpoint_btn", [this] { connectKakao("vmEventKakaoLinkBannerClick"); });
}

void GeneralPopupV2::close()
{
    constexpr float kSeconds = 1;
    if (type != KakaoConnectBanner) return;
    skeleton->setEmptyAnimation(1, kSeconds);
    skeleton->setAnimation(1, "close", false);
    runAction(act::sequence({act::delay(kSeconds), act::removeSelf()}));
}

void GeneralPopupV2::drawKakaoConnectPopup()
{
    addDim(216);
    auto* box = MessagePanel::create({1420, 967});
    addChild(panel = box);
    box->addText("카카오톡을 연결하고,\n모바일 학습 알림장과 리포트를\n받아보세요!",
                 MessagePanel::getMessageStyle(64, 1.5f, 0), {710, 550});

    VeskPushButton::Property style;
    style.normalImage = "ui/button4_normal.png";
    style.activeImage = "ui/button4_active.png";
    box->addButton("", style, {1285, 829}, [this] { removeFromParent(); });

    style.fontName = VeskFontManager::getInstance()->getVeskSemiBoldFontName();
    style.fontSize = 80;
    style.fontColor = palette::grey;
    style.normalImage = "ui/button3_normal.png";
    style.activeImage = "ui/button3_active.png";
    style.preferredWidth = 600;
    style.preferredHeight = 190;
    box->addButton("나중에 하기", style, {386, 191}, [this] {
        KeyValueStore::getInstance()->setBool("no_more_kakao_connect_popup", true);
        removeFromParent();
    });
    style.fontColor = palette::blue;
    style.normalImage = "ui/button2_normal.png";
    style.activeImage = "ui/button2_active.png";
    box->addButton("학습 알림받기", style, {1034, 191}, [this] { connectKakao("vmEventKakaoLinkPopupClick"); });
}

void GeneralPopupV2::connectKakao(const std::string& event)
{
    VeskAnalytics::trackEvent(event);
    SocialLogin::_kakaoConnectOnly = true;
    SocialLogin::_kakaoConnectReference = reference;
    Onboarding201910::KakaoLoginGuidePopup::create(nullptr)->show(nullptr, false);
}

// --- Change of class

void GeneralPopupV2::drawSwitchClass()
{
    constexpr float kGap = 20, kButtonY = 64;
    addDim(216);
    auto* box = MessagePanel::create({1440, 990});
    addChild(panel = box);
    Size size = box->getContentSize();

    VeskPushButton::Property button;
    button.normalImage = "ui/button4_normal.png";
    button.activeImage = "ui/button4_active.png";
    box->addButton("", button, {size.width - 135, size.height - 138}, [this] { removeFromParent(); });

    auto title = MessagePanel::getTitleStyle(80);
    box->addText(getAppText("[newclass]switch_class"), title, {80, 852})->setAnchorPoint({0, 0.5f});

    VeskEditBox::Property pin;
    pin.fontName = title.fontName;
    pin.fontSize = 80;
    pin.textColor = pin.activeTextColor = palette::blue;
    pin.placeholderColor = {197, 228, 239};
    pin.normalImage = "School/input-comn-l.png";
    pin.textHAlignment = 1;
    pin.width = 1264;
    pinEditBox = VeskEditBox::create();
    pinEditBox->initWithInfo(getAppText("[newclass]switch_class_pincode"), pin);
    pinEditBox->setName("pin");
    pinEditBox->setNumericEnabled();
    place(box, pinEditBox, {size.width / 2, 543}, anchor::bottom);

    box->addText(getAppText("[newclass]selectclass_switch_password"),
                 MessagePanel::getMessageStyle(56, 1.5f, size.width * 0.8f), {size.width / 2, 385}, 270);

    button.fontName = VeskFontManager::getInstance()->getVeskSemiBoldFontName();
    button.fontSize = 64;
    button.preferredWidth = 358;
    button.preferredHeight = 136;
    button.fontColor = palette::grey;
    button.normalImage = "ui/button12_normal.png";
    button.activeImage = "ui/button12_active.png";
    box->addButton("[button]CANCEL", button, {size.width / 2 - kGap, kButtonY}, [this] { removeFromParent(); })
        ->setAnchorPoint({1, 0});
    button.fontColor = palette::blue;
    button.normalImage = "ui/button11_normal.png";
    button.activeImage = "ui/button11_active.png";
    box->addButton("[button]OK", button, {size.width / 2 + kGap, kButtonY}, [this] { switchClass(); })
        ->setAnchorPoint({0, 0});
}

// What the server answers after the popup has gone counts no more.
void GeneralPopupV2::switchClass()
{
    if (waiting) return;
    std::string pin = pinEditBox->getString();
    if (pin.empty()) return alert(getAppText("[newclass]selectclass_switch_title"), {});
    waiting = true;
    NetworkManagerCC::getInstance()->classroomClassPincodeDavadade(
        ClassroomManager::getInstance()->getCurrentSiteCode(), classId, classCode, pin,
        [keep = Ref<GeneralPopupV2>(this)](bool succeeded, Json::Value& data) {
            keep->waiting = false;
            if (!keep->isRunning()) return;
            if (!succeeded) return getErrorMessageAndAlert(fields::getText(data, "errorCode"));
            keep->loadProfiles(fields::getText(data, "accountId"));
        });
}

void GeneralPopupV2::loadProfiles(const std::string& accountId)
{
    waiting = true;
    NetworkManagerCC::getInstance()->userGetProfiles(
        accountId, [keep = Ref<GeneralPopupV2>(this), accountId](bool succeeded, Json::Value& data) {
            keep->waiting = false;
            if (!keep->isRunning()) return;
            if (!succeeded) return getErrorMessageAndAlert(fields::getText(data, "errorCode"));
            ClassroomManager::getInstance()->setCurrentClassroomCode(keep->classCode, accountId);
            ClassroomManager::getInstance()->syncProfile(data);
            if (auto next = keep->callback) next();
        });
}
