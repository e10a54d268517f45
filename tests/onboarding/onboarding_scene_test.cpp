#include "onboarding/onboarding_scene.h"

#include "tests/onboarding/parent.h"

using OnboardingSceneTest = Parent;

TEST_F(OnboardingSceneTest, BackRetracesThePagesAndEndsAtHome)
{
    open("selectAccountType");
    for (const char* way : {"#to-selectAccountType", "#buttonEmail", "#to-signUp"}) tap(way);
    for (const char* page : {"#signUp", "#signIn", "#selectAccountType", "#signInWithSMS"}) {
        driver->wait(1);
        EXPECT_TRUE(sees(page)) << page;
        driver->pressBack();
    }
    expectHome();
}

TEST_F(OnboardingSceneTest, AReplyToAnEarlierPageIsDropped)
{
    open("selectAccountType");
    for (const char* way : {"#to-selectAccountType", "#buttonEmail"}) tap(way);
    fill("#email", kEmail);
    fill("#password", kPassword);
    StandInServer slow;
    turnTo(slow);
    tap("#ok");
    driver->pressBack();
    driver->wait(1);
    slow.serve();
    awaitReplies();
    EXPECT_EQ(readAlert(), "");
    tap("#buttonPhone");
    driver->see("#signInWithSMS");
}

TEST_F(OnboardingSceneTest, GivingUpOnTheChildrensDownloadLeadsHome)
{
    open("signIn", "parent");
    StandInServer silent;
    turnTo(silent);
    tap("#back");
    driver->wait(3);
    turnTo(server);
    tap("#cancel");
    expectHome();
    silent.serve();
    awaitReplies();
}

TEST_F(OnboardingSceneTest, TheWaysToSignInFollowLanguageAndCountry)
{
    struct Case {
        const char *language, *country;
        bool kakao, teacher;
    };
    for (auto [language, country, kakao, teacher] : {Case{"zh-Hans", "CN", false, false},
                                                     {"ko", "US", true, true},
                                                     {"en", "KR", true, true},
                                                     {"ja", "JP", false, true}}) {
        setLanguage(language);
        driver->getHost().country = country;
        open("selectAccountType");
        tap("#to-selectAccountType");
        EXPECT_EQ(sees("#buttonKakao"), kakao) << language;
        EXPECT_EQ(sees("#buttonTeacher"), teacher) << language;
    }
}

TEST_F(OnboardingSceneTest, OnlyAGrownUpsYearPassesTheParentCheck)
{
    const std::string invalid = "Please enter a valid year.",
                      young = "The login function is only available to parents.";
    open("parentCheck");
    for (auto [year, alert] : std::vector<std::pair<std::string, std::string>>{
             {"2026", invalid}, {"1904", invalid}, {"2012", young}, {"2011", ""}}) {
        for (int i = 0; i < 4; ++i) driver->tap("#erase");
        for (char digit : year) driver->tap(std::string("#key") + digit);
        driver->wait(1);
        EXPECT_EQ(readAlert(), alert) << year;
    }
    EXPECT_TRUE(sees("#selectAccountType"));
}
