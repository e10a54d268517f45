// The choice among the ways to sign in.

#include "app/app_controller.h"
#include "engine/services/key_value_store.h"
#include "foundation/device_info.h"
#include "foundation/language_manager.h"
#include "foundation/localization_manager.h"
#include "foundation/native_alert.h"
#include "foundation/vesk_analytics.h"
#include "onboarding/bridges/social_login.h"
#include "onboarding/kakao_login_guide_popup.h"
#include "onboarding/onboarding_scene.h"
#include "onboarding/styles.h"
#include "school/classroom.h"
#include "ui/phone_scale.h"
#include "users/sync_manager_cc.h"

namespace Onboarding201910
{

namespace
{

struct Choice {
    std::string accountType, name, pictures, logo, titleKey;
    std::function<void()> whenTapped;
};

// In a choice's button
constexpr Vec2 kLogo{120, 100}, kTitleMiddle{615, 100}, kBadgeCorner{1059, 190};
constexpr float kChoicesApart = 233, kKakaoPause = 2;
constexpr char kMovesWithFace[] = "extension";

void addRecentBadge(Node* button)
{
    Sprite* badge = addPicture(button, getPicture("image-recently-login-bg.png"), kBadgeCorner, anchor::topRight);
    badge->setName(kMovesWithFace);
    addPicture(badge, getPicture("image-recently-login-icon.png"), {17, 12}, {0, 0});
    addText(badge, getAppText("[button]recently_sign_in"), styles::line(28, 165, {215, 238, 110}), {149.5f, 24});
}

// Returns its title, which is still to be placed.
Node* addChoice(Node* page, const Choice& choice, Vec2 place)
{
    auto style = styles::pictureButton(choice.pictures + "-normal.png", choice.pictures + "-touched.png");
    style.pressDepth = 10;
    VeskPushButton* button = addButton(page, choice.name, "", style, place, choice.whenTapped);
    addPicture(button, getPicture(choice.logo), kLogo)->setName(kMovesWithFace);
    if (KeyValueStore::getInstance()->getString("lastAccountType") == choice.accountType) addRecentBadge(button);

    VeskLabelV2::Property titleStyle = styles::line(68, 770, palette::ink);
    titleStyle.fontName = "Helvetica";
    Node* title = addText(button, getAppText(choice.titleKey), titleStyle, kTitleMiddle, anchor::left);
    title->setName(kMovesWithFace);
    return title;
}

} // namespace

void OnboardingScene::showSelectAccountType()
{
    const LanguageManager* language = LanguageManager::getInstance();
    drawBackButton();
    addTitle("parents_profile_signinup_button");
    if (language->isKo() || language->isEn() || language->isJa()) addTeacherButton();

    auto leadTo = [this](const char* page, const char* event) {
        return [this, page, event] {
            VeskAnalytics::trackEvent(event);
            showPage(page);
        };
    };
    std::vector<Choice> choices;
    if ((language->isKo() || DeviceInfo::getCountry() == "KR") && SocialLogin::offersKakao())
        choices.push_back({"kakao", "buttonKakao", "button-kakao-long", "button-kakao-logo.png",
                           "[button]sign_in_with_kakao", [this] { startKakaoSignIn(); }});
    choices.push_back({"phone", "buttonPhone", "button-phone", "button-phone-logo.png", "[signin]button_type_phone",
                       leadTo("signInWithSMS", "vmLaterPhone")});
    choices.push_back({"personal", "buttonEmail", "button-email-long", "button-email-logo.png",
                       "[button]sign_in_with_email", leadTo("signIn", "vmLaterEmail")});

    std::vector<Node*> titles;
    float y = choices.size() == 2 ? 801 : 923;
    for (const Choice& choice : choices) {
        titles.push_back(addChoice(contentNode_, choice, {kCenterX, y}));
        y -= kChoicesApart;
    }
    useSmallestScale(titles);
    float widest = 0;
    for (const Node* title : titles) widest = std::max(widest, title->getBoundingBox().size.width);
    for (Node* title : titles) title->setPositionX(kTitleMiddle.x - widest / 2);
}

void OnboardingScene::addTeacherButton()
{
    bool narrow = isNarrowScreen();
    std::string pictures = narrow ? "School/btn-parents-lined-bl-s" : "School/btn-parents-lined-bl-m";
    VeskPushButton::Property style = styles::mainButton();
    style.fontColor = palette::blue;
    style.fontSize = narrow ? 48 : 64;
    style.normalImage = pictures + ".png";
    style.activeImage = pictures + "-pressed.png";
    style.preferredWidth = narrow ? 380 : 560;
    style.pressDepth = 6;
    Vec2 corner(kCenterX + getContentSize().width / 2 - (narrow ? 56 : 88), kCanvas.height - 72);
    addButton(contentNode_, "buttonTeacher", getAppText("[newclass]login_teacher_title"), style, corner, [this] {
        auto backScene = returnMode_ == "title" ? Classroom::Title : Classroom::Parent;
        AppController::getInstance()->replaceSceneSlideInR(
            [backScene] { return Classroom::createScene(Classroom::Select, backScene); });
    })->setAnchorPoint(anchor::topRight);
}

// The children on the device go to the server first, so that the account finds them.
void OnboardingScene::startKakaoSignIn()
{
    if (std::exchange(isBusy_, true)) return;
    auto goOn = pageReplies_.guard([this](bool uploaded) {
        if (!uploaded)
            return NativeAlert::show(getAppText("alert_internet_connection_title"),
                                     getAppText("alert_internet_connection_desc"), getAppText("[button]OK"));
        SocialLogin::_kakaoConnectOnly = false;
        KakaoLoginGuidePopup::create(this)->show(this, false);
    });
    SyncManagerCC::getInstance()->userUpload(sceneReplies_.guard([this, goOn](bool uploaded, auto&&...) {
        goOn(uploaded);
        scheduleOnce([this](float) { isBusy_ = false; }, kKakaoPause);
    }));
    VeskAnalytics::trackEvent("vmLaterKakaotalk");
}

} // namespace Onboarding201910
