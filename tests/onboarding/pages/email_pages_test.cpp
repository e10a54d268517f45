#include "tests/onboarding/parent.h"

class EmailPages : public Parent
{
protected:
    void signIn(const std::string& email, const std::string& password)
    {
        fill("#email", email);
        fill("#password", password);
        tap("#ok");
    }
    void choosePassword(const std::string& password, const std::string& repeat)
    {
        fill("#password", password);
        fill("#repeat", repeat);
        tap("#ok");
    }
};

TEST_F(EmailPages, TheSignInNamesWhatIsWrong)
{
    makeEmailAccount();
    open("signIn");
    struct Case {
        const char *email, *password, *key, *box;
    };
    for (auto [email, password, key, box] : {Case{"ann", kPassword, "[description]warningwrongemail", "#email"},
                                             {kEmail, "abc ", "[msg]password too short", "#password"},
                                             {"bob@post.org", kPassword, "Account not found", "#email"},
                                             {kEmail, "abcd", "[msg]wrong password", "#password"}}) {
        signIn(email, password);
        EXPECT_EQ(readAlert(), getAppText(key));
        EXPECT_TRUE(isMarkedWrong(box)) << key;
    }
    EXPECT_FALSE(accounts()->isSignedIn());
    signIn(" Ann@Post.org", kPassword);
    expectHome();
    EXPECT_EQ(accounts()->getEmail(), kEmail);
}

TEST_F(EmailPages, TheSignUpRefusesBeforeItAsksToAgree)
{
    makeEmailAccount();
    open("signUp");
    fill("#email", kEmail);
    choosePassword(kPassword, "secret2");
    EXPECT_EQ(readAlert(), getAppText("[msg]passwords do not match"));
    choosePassword(kPassword, kPassword);
    EXPECT_EQ(readAlert(), getAppText("[err]CA04"));

    fill("#email", "bob@post.org");
    choosePassword("abc", "abc");
    EXPECT_TRUE(sees(getAppText("Warning")));
    EXPECT_FALSE(sees("#agree"));
}

TEST_F(EmailPages, AnExpiredPasswordIsChangedNowOrLater)
{
    const std::string email = "expired@family.test";
    open("signIn");
    signIn(email, "spring123");
    goOffline();
    tap("#later");
    expectHome();

    turnTo(server);
    open("signIn");
    signIn(email, "spring123");
    choosePassword("summer123", "summer123");
    expectHome();
    EXPECT_TRUE(takesPassword(email, "summer123"));
}

TEST_F(EmailPages, WhoForgetsThePasswordComesBackByPinAndFindsTheChild)
{
    open("signUp");
    fill("#email", kEmail);
    choosePassword(kPassword, kPassword);
    tap("#agree");
    driver->wait(3);
    tap("#go"); // hands the child to the account
    driver->wait(3);
    ASSERT_TRUE(child() && child()->isBound());
    child()->user.name = "Mia";
    child()->user.numStars = 12;
    UserManagerCC::getInstance()->saveCurrentUserInfo(true);
    AppController::getInstance()->handleTransitionToTitlePage();
    driver->wait(3);
    accounts()->signOff(true, true);
    driver->wait(3);
    EXPECT_FALSE(sees("Mia"));

    open("selectAccountType");
    tap("#to-selectAccountType");
    EXPECT_TRUE(sees(getAppText("[button]recently_sign_in")));
    tap("#buttonEmail");
    signIn(kEmail, "forgotten");
    EXPECT_EQ(readAlert(), getAppText("[msg]wrong password"));
    tap("#to-signInWithPin");
    fill("#email", kEmail);
    tap("#ok");
    EXPECT_EQ(readAlert(), getAppText("[signin]msg_pin_email_sent"));
    fill("#pin", "123456");
    tap("#ok");
    tap("#reset");
    choosePassword("remembered", "remembered");

    driver->see("Mia");
    EXPECT_EQ(child()->user.numStars + child()->user.numStarsOthers, 12);
    EXPECT_TRUE(takesPassword(kEmail, "remembered"));
}
