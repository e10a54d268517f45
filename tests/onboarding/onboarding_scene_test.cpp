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

TEST_F(OnboardingSceneTest, WhoRefusedDataCollectionIsAskedAgainBeforeAnythingIsSent)
{
    Analytics::declineDataCollecting();
    auto go = [this] {
        driver->wait(4);
        tap("#go");
    };
    go();
    for (const char* answer : {"Decline", "Decline anyway", "Close"}) tap(answer);
    expectHome();

    go();
    driver->pressBack();
    expectHome();

    go();
    for (const char* answer : {"Agree", "Close"}) tap(answer);
    EXPECT_TRUE(Analytics::isDataCollecting());
    EXPECT_TRUE(sees("#signInWithSMS"));
}

TEST_F(OnboardingSceneTest, NothingLeadsAwayFromAPageThatAwaitsItsReply)
{
    open("signIn");
    fill("#email", kEmail);
    fill("#password", kPassword);
    StandInServer slow;
    turnTo(slow, true);
    tap("#ok");
    driver->pressBack();
    driver->wait(1);
    slow.serve();
    awaitReplies();
    EXPECT_EQ(readAlert(), "Account not found");
    EXPECT_TRUE(sees("#signIn"));
}

TEST_F(OnboardingSceneTest, TheBackKeyGivesUpWhatIsWaitedFor)
{
    open("signIn");
    fill("#email", kEmail);
    fill("#password", kPassword);
    StandInServer silent;
    turnTo(silent, true);
    tap("#ok");
    driver->see("#cancel");
    driver->wait(1);
    driver->pressBack();
    driver->gone("#cancel");
    driver->wait(1);
    EXPECT_TRUE(sees("#signIn"));
    driver->pressBack();
    expectHome();
    silent.serve();
    awaitReplies();
}

TEST_F(OnboardingSceneTest, GivingUpOnTheChildrensDownloadLeadsHome)
{
    open("signIn", "parent");
    StandInServer silent;
    turnTo(silent, true);
    tap("#back");
    driver->wait(3);
    turnTo(server, true);
    tap("#cancel");
    driver->setServerSilent(false);
    expectHome();
    silent.serve();
    awaitReplies();
}

TEST_F(OnboardingSceneTest, TheWaysToSignInFollowLanguageCountryAndDevice)
{
    struct Case {
        const char *language, *country;
        bool hasProviders, kakao, teacher;
    };
    for (auto [language, country, hasProviders, kakao, teacher] : {Case{"zh-Hans", "CN", true, false, false},
                                                                   {"ko", "US", true, true, true},
                                                                   {"ko", "KR", false, false, true},
                                                                   {"en", "KR", true, true, true},
                                                                   {"ja", "JP", true, false, true}}) {
        setLanguage(language);
        driver->getHost().country = country;
        driver->getHost().hasProviders = hasProviders;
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
