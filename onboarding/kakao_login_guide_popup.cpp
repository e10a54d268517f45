#include "onboarding/kakao_login_guide_popup.h"

#include "foundation/localization_manager.h"
#include "onboarding/bridges/social_login.h"
#include "onboarding/styles.h"

namespace Onboarding201910
{

static constexpr float kTitleY = 1151, kAppY = 889, kAccountY = 697, kCancelY = 402;
static constexpr Vec2 kCardText{234, 75};

KakaoLoginGuidePopup* KakaoLoginGuidePopup::create(Node* parent)
{
    return make<KakaoLoginGuidePopup>(parent);
}

bool KakaoLoginGuidePopup::init(Node* parent)
{
    if (!VeskPopupViewCC::init(parent, Director::getInstance()->getWinSize())) return false;
    float x = getMiddle(this).x;
    addText(this, getAppText("Log in"), styles::text(100, Color::white), {x, kTitleY});
    addCard(Host::SignInProvider::kakao, "kakaoTalk", "button-login-kakaop-popup.png",
            getAppText("카카오톡으로 간편로그인"), kAppY, SocialLogin::kakaoLogin);
    addCard(Host::SignInProvider::kakaoWeb, "kakaoAccount", "button-login-other-kakaop-popup.png",
            getAppText("다른 카카오계정으로 로그인"), kAccountY, SocialLogin::kakaoLoginWeb);

    VeskPushButton::Property cancel;
    cancel.normalImage = getPicture("button-cancel-kakao-login-pupup.png");
    addButton(this, "cancel", "", cancel, {x, kCancelY}, [this] { dismiss(false); });
    return true;
}

void KakaoLoginGuidePopup::addCard(Host::SignInProvider provider, const std::string& name, const std::string& picture,
                                   const std::string& text, float y, void (*signIn)())
{
    if (!Host::getInstance()->canSignIn(provider)) return;
    Node* card =
        addButton(this, name, "", styles::pictureButton(picture, picture), {getMiddle(this).x, y}, [this, signIn] {
            signIn();
            dismiss(false);
        });
    float room = card->getContentSize().width - kCardText.x - 40;
    addText(card, text, styles::line(56, room, palette::ink), kCardText, anchor::left)->setName("extension");
}

} // namespace Onboarding201910
