/*
 * Checks how the KakaoTalk popup and banner go away: the popup by its button for later, which is
 * remembered, and the banner by an animation.
 */
#include "menus/home/kakao_connect.h"

#include "tests/ui/app_screen.h"

class KakaoConnectTest : public AppScreen
{
protected:
    KakaoConnect* show(KakaoConnect::Type type)
    {
        auto* popup = KakaoConnect::create(type, "");
        scene->addChild(popup);
        frames(0.3f);
        return popup;
    }
};

TEST_F(KakaoConnectTest, WhoWantsItLaterIsntAskedAgain)
{
    // The reference keeps the popup alive after it left the scene, so its parent can still be
    // asked for.
    Ref<KakaoConnect> popup = show(KakaoConnect::KakaoConnectPopup);
    EXPECT_TRUE(isBlocked());
    touch("나중에 하기");
    EXPECT_FALSE(popup->getParent());
    EXPECT_FALSE(isBlocked());
    EXPECT_TRUE(KeyValueStore::getInstance()->getBool("no_more_kakao_connect_popup"));
}

TEST_F(KakaoConnectTest, BannerPlaysItsEnd)
{
    Ref<KakaoConnect> popup = show(KakaoConnect::KakaoConnectBanner);
    popup->close();
    frames(0.9f);
    EXPECT_TRUE(popup->getParent());
    // The end takes about a second: the banner is still there after 0.9 and gone by 1.1.
    frames(0.2f);
    EXPECT_FALSE(popup->getParent());
}
