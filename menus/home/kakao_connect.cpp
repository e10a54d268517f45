#include "menus/home/kakao_connect.h"

#include "engine/services/key_value_store.h"
#include "foundation/spine_util.h"
#include "foundation/vesk_analytics.h"
#include "foundation/vesk_font_manager.h"
#include "onboarding/bridges/social_login.h"
#include "onboarding/kakao_login_guide_popup.h"
#include "ui/buttons/picture_button.h"
#include "ui/palette.h"
#include "ui/place.h"
#include "ui/popups/message_panel.h"
#include "ui/skeleton_steps.h"

KakaoConnect* KakaoConnect::create(Type type, const std::string& reference)
{
    return make<KakaoConnect>(type, reference);
}

bool KakaoConnect::init(Type type, const std::string& where)
{
    if (!GeneralPopupV2::init()) return false;
    reference_ = where;
    type == KakaoConnectBanner ? drawBanner() : drawPopup();
    return true;
}

void KakaoConnect::drawBanner()
{
    const std::string folder = "event/20220525_kakao_connect/";
    skeleton_ =
        SpineUtil::createSkeletonAnimation(folder + "banner_popup_kakao.json", folder + "banner_popup_kakao.atlas");
    skeleton_->setPosition(getMiddle(this));
    addChild(skeleton_);
    playThenLoop(skeleton_, 0, "open", "idle");

    auto addButton = [&](const std::string& image, const std::string& bone, std::function<void()> whenTapped) {
        auto* picture = Sprite::create(folder + image);
        skeleton_->addChild(picture);
        SpineUtil::runActionNodeWithBone(skeleton_, bone, picture, {}, 0, true);
        picture->addChild(createTouchArea(picture->getContentSize(), std::move(whenTapped)), 0, bone);
    };
    addButton("btn_close.png", "attachpoint_close", [this] { close(); });
    addButton("btn_connect.png", "attachpoint_btn", [this] { connectKakao("vmEventKakaoLinkBannerClick"); });
}

void KakaoConnect::close()
{
    constexpr float kSeconds = 1;
    if (!skeleton_) return;
    skeleton_->setEmptyAnimation(1, kSeconds);
    skeleton_->setAnimation(1, "close", false);
    runAction(act::sequence({act::delay(kSeconds), act::removeSelf()}));
}

void KakaoConnect::drawPopup()
{
    addDim(216);
    auto* box = MessagePanel::create({1420, 967});
    addChild(box);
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

void KakaoConnect::connectKakao(const std::string& event)
{
    VeskAnalytics::trackEvent(event);
    SocialLogin::_kakaoConnectOnly = true;
    SocialLogin::_kakaoConnectReference = reference_;
    Onboarding201910::KakaoLoginGuidePopup::create(nullptr)->show(nullptr, false);
}
