#include "onboarding/bridges/social_login.h"

#include "tests/onboarding/parent.h"

class Social : public Parent
{
protected:
    static constexpr char kKakao[] = R"({"kakaoId": "7", "email": "kim@post.kr", "accessToken": "token"})";

    Social() { open("signIn"); }
    bool isKnown(const std::string& id)
    {
        return ask("account/checkId", {{"accountId", id}})["data"]["status"].asBool();
    }
};

TEST_F(Social, KakaoSignsUpWithoutTheAgreement)
{
    setLanguage("ko");
    driver->getHost().signInResult = kKakao;
    open("selectAccountType");
    for (const char* way : {"#to-selectAccountType", "#buttonKakao", "#kakaoAccount"}) tap(way);
    expectHome();
    EXPECT_THAT(driver->getHost().signIns, testing::ElementsAre(Host::SignInProvider::kakaoWeb));
    EXPECT_EQ(accounts()->getAccountType(), "kakao");
    EXPECT_TRUE(isKnown("kakao_7"));
}

TEST_F(Social, GoogleAgreesOnceAndIsNeverLinkedAsKakao)
{
    driver->getHost().signInResult = R"({"googleId": "8", "email": "gil@post.org"})";
    SocialLogin::_kakaoConnectOnly = true;
    SocialLogin::_kakaoAccessToken = "token";
    SocialLogin::googleSignIn();
    EXPECT_EQ(SocialLogin::_kakaoAccessToken, "");
    driver->wait(1);
    tap("#agree");
    expectHome();
    std::string id = accounts()->getAccountId();

    accounts()->signOff(false, true);
    open("signIn");
    SocialLogin::googleSignIn();
    expectHome();
    EXPECT_EQ(accounts()->getAccountId(), id);
    EXPECT_EQ(accounts()->getEmail(), "gil@post.org");
}

TEST_F(Social, AppleIsAskedForAnAddressAndAgrees)
{
    SocialLogin::onAppleSignInSucceededAll("9", "", "", "");
    fill("#newEmail", kEmail);
    tap("#submit");
    tap("#agree");
    expectHome();
    EXPECT_EQ(accounts()->getAccountType(), "apple");
    EXPECT_EQ(accounts()->getEmail(), kEmail);
    EXPECT_TRUE(isKnown("apple_9"));
}

TEST_F(Social, AKakaoLinkKeepsTheAccount)
{
    Json::Value made = ask("account/signup", {{"email", kEmail}, {"password", kPassword}})["data"];
    accounts()->signIn(kEmail, made["accountId"].asString(), made["groupId"].asString(), "personal", false);
    SocialLogin::_kakaoConnectOnly = true;
    SocialLogin::onKakaoLoginSucceededAndroid(kKakao);
    expectHome();
    EXPECT_EQ(accounts()->getAccountType(), "personal");
    EXPECT_TRUE(ask("account/checkId", {{"accountId", accounts()->getAccountId()}})["data"]["kakaoConnected"].asBool());
}

TEST_F(Social, OfflineThePageSaysSo)
{
    goOffline();
    SocialLogin::onKakaoLoginSucceededAndroid(kKakao);
    driver->wait(1);
    EXPECT_EQ(readAlert(), describeError("Internet Connection Failed"));
    EXPECT_TRUE(sees("#signIn"));
}

TEST_F(Social, AResultWithoutAnIdIsDropped)
{
    for (const char* result : {"no JSON", "[1]", R"({"email": "kim@post.kr"})", R"({"kakaoId": {}})"})
        SocialLogin::onKakaoLoginSucceededAndroid(result);
    driver->wait(3);
    EXPECT_TRUE(sees("#signIn"));
    EXPECT_FALSE(isKnown("kakao_"));
}

TEST_F(Social, GivingUpTakesTheOverlayAway)
{
    StandInServer silent;
    SocialLogin::onKakaoLoginSucceededAndroid(kKakao);
    turnTo(silent);
    driver->wait(0); // the sign-in is through, and the children are asked for there
    driver->setServerSilent(true);
    driver->wait(4);
    turnTo(server, true);
    tap("#cancel");
    driver->setServerSilent(false);
    tap("#to-signUp");
    EXPECT_TRUE(sees("#signUp"));
    silent.serve();
    awaitReplies();
}
