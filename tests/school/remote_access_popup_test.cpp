#include "tests/parents/parents_area.h"
#include "tests/school/at_school.h"

using LearningAtHome = AtSchool;

TEST_F(LearningAtHome, TheClassSeesTheStarsAndTheFamilysChildComesBack)
{
    switchOn("home");
    ASSERT_TRUE(child());
    std::string sibling = child()->id;
    open(ParentsScene4::createScene("", ParentsScene4::Profile));
    tap("#remoteAccess");
    fill("#code", " beesada123 ");
    driver->tap("#ok");
    driver->see("You are signed in!");
    driver->pressBack();
    driver->see("Ada");
    EXPECT_EQ(UserManagerCC::getInstance()->getUserInfoList().size(), 1u);

    switchOn("home");
    tap("#go");
    driver->see("#daily");
    EXPECT_EQ(child()->user.name, "Ada");
    goOffline();
    int stars = winAGame();
    goHome();
    open(ParentsScene4::createScene("", ParentsScene4::Profile));
    tap("#account");
    tap("Sign out");
    tap("#confirmSignOut");
    driver->pressBack();
    EXPECT_TRUE(accounts()->isSignedIn()) << "the game has not arrived";
    turnTo(server);
    tap("#confirmSignOut");
    EXPECT_EQ(getStars("Ada"), -1);
    ASSERT_TRUE(child());
    EXPECT_EQ(child()->id, sibling);

    switchOn("classroom");
    signInClass("Bees", "honey123");
    EXPECT_EQ(getStars("Ada"), stars);
}

class RemoteCode : public ParentsArea
{
protected:
    static constexpr char kClassPath[] = "signinWithRemoteAccessCode", kPersonalPath[] = "signinMathRemoteAccess";

    void type(const std::string& code)
    {
        enter();
        touch("#remoteAccess");
        EXPECT_FALSE(sees("#ok"));
        touch("#code");
        driver->type(code);
    }
};

TEST_F(RemoteCode, ItsLengthTellsWhoIsAskedAndHowARefusalReads)
{
    struct Case {
        std::string code, path, error, textKey;
    };
    for (const Case& each : {Case{"123456789", kPersonalPath, "CA21", "[err]CA06"},
                             Case{"12345678901", kPersonalPath, "CU02", "[err]CU02"},
                             Case{"1234567890", kClassPath, "CA21", "[err]CA21"}}) {
        reply(each.path, R"({"result":false,"errorCode":")" + each.error + R"("})");
        int before = countRequests(each.path);
        type(each.code);
        driver->tap("#ok");
        driver->see(getAppText(each.textKey));
        driver->wait(3);
        EXPECT_TRUE(sees(getAppText(each.textKey))) << "long enough to read it";
        driver->gone(getAppText(each.textKey), 3);
        EXPECT_EQ(countRequests(each.path), before + 1) << each.code;
        EXPECT_FALSE(account->isSignedIn());
    }
}

TEST_F(RemoteCode, ASuccessThatNamesNoStudentIsNone)
{
    accept(kPersonalPath, R"({"accountId":"school"})");
    type("ABC");
    touch("#ok");
    EXPECT_FALSE(account->isSignedIn());
    EXPECT_TRUE(sees("#code"));
}

TEST_F(RemoteCode, AFailedDownloadEndsThePopupAndLetsNobodyPlay)
{
    addChild("Sibling", 2);
    accept(kPersonalPath, R"({"accountId":"school","userId":"fay","school":"Maple School","teacher":"Ms Rivera"})");
    type("ABC");
    touch("#ok");
    driver->see("Maple School");
    goHome();
    driver->wait(3);
    std::string home = getScene();
    EXPECT_EQ(tapForScene("#go"), home);
    EXPECT_TRUE(sees("OK"));
}
