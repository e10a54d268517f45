#include "onboarding/accounts/login_manager_cc.h"

#include "app/app_controller.h"
#include "tests/net/scripted_server.h"

using testing::ElementsAre;
using Login = LoginManagerCC;

class LoginManagerTest : public ScriptedServer
{
protected:
    using Flow = void (Login::*)(VeskLayerModal*, const std::string&, const std::string&, Login::Callback);
    static constexpr const char* kIds = R"({"accountId": "new", "groupId": "g"})";

    void TearDown() override
    {
        AppController::getInstance()->setSchoolUI(false);
        ScriptedServer::TearDown();
    }
    void run(Flow flow, const std::string& first = "bo@example.org", const std::string& second = "secret")
    {
        results.clear();
        (login->*flow)(layer, first, second, record);
        settle();
    }
    void expectAlert(const std::string& text)
    {
        EXPECT_TRUE(find(text)) << text;
        touch("OK");
    }

    Login* login = Login::getInstance();
    std::vector<Login::LoginResultEnum> results;
    Login::Callback record = [this](bool succeeded, Login::LoginResultEnum result) {
        EXPECT_EQ(succeeded, result == Login::Success);
        results.push_back(result);
    };
};

TEST_F(LoginManagerTest, EmptyFieldsAreNotSent)
{
    run(&Login::loginParent, "", "");
    EXPECT_THAT(results, ElementsAre(Login::NoAccount));
    run(&Login::loginSchool, "bo@example.org", "");
    EXPECT_THAT(results, ElementsAre(Login::WrongPassword));
    run(&Login::changePassword, "", "new");
    EXPECT_THAT(results, ElementsAre(Login::WrongPassword));
    EXPECT_TRUE(takeRequests("account/signin").empty());
}

TEST_F(LoginManagerTest, ARefusalSaysWhyAndSignsNobodyIn)
{
    struct Case {
        Flow flow;
        const char *path, *code, *text;
        Login::LoginResultEnum result = Login::Failed;
    };
    const Case cases[] = {
        {&Login::signupParent, "account/signup", "CA04", "[msg]existing_account"},
        {&Login::signupParent, "account/signup", "CA00", "Internal server error"},
        {&Login::loginParent, "account/signin", "CA06", "[msg]wrong password", Login::WrongPassword},
        {&Login::loginSchool, "account/signin", "CA04", "Email address is duplicated"},
        {&Login::loginParent, "account/signin", "CA061", "Something went wrong. Please try again later. (CA061)"},
        {&Login::updatePasswordParent, "account/updatePassword", "CA08", "[msg]password_already_setup"},
        {&Login::updatePasswordParent, "account/updatePassword", "CA06", "[err]CA06"},
    };
    for (const Case& c : cases) {
        refuse(c.path, c.code);
        run(c.flow);
        expectAlert(getAppText(c.text));
        EXPECT_THAT(results, ElementsAre(c.result)) << c.code;
    }
    accept("account/signin", "{}");
    run(&Login::loginParent);
    EXPECT_THAT(results, ElementsAre(Login::Failed)) << "a success without an account";
    EXPECT_FALSE(account->isSignedIn());
}

TEST_F(LoginManagerTest, ASignUpIsToldWhenItsAlertClosesAndASignInBefore)
{
    int waiting = 0;
    login->tryLogin(layer, "no address", [&](bool, auto) { ++waiting; });
    frames(0.3f);
    expectAlert(getAppText("[description]warningwrongemail"));

    accept("account/signup", kIds);
    run(&Login::signupParent, " bo@example.org ");
    EXPECT_EQ(account->getEmail(), "bo@example.org");
    EXPECT_TRUE(results.empty());
    touch("OK");
    EXPECT_THAT(results, ElementsAre(Login::Success));

    accept("account/signin", kIds);
    run(&Login::loginParent);
    EXPECT_THAT(results, ElementsAre(Login::Success));
    touch("OK");
    EXPECT_EQ(results.size(), 1u);
    EXPECT_EQ(waiting, 1);
}

TEST_F(LoginManagerTest, ASchoolSignsInOnlyWhereNobodyIs)
{
    accept("account/signin", kIds);
    signIn();
    run(&Login::loginSchool);
    EXPECT_THAT(results, ElementsAre(Login::Success));
    EXPECT_EQ(account->getAccountId(), "a1");
    EXPECT_FALSE(AppController::getInstance()->getSchoolUI());

    login->signOff();
    run(&Login::loginSchool);
    touch("OK");
    EXPECT_THAT(results, ElementsAre(Login::Success));
    EXPECT_TRUE(account->isUsedInSchool());
    EXPECT_TRUE(AppController::getInstance()->getSchoolUI());
}

TEST_F(LoginManagerTest, AReplyMayComeAfterItsScreenHasGone)
{
    accept("account/signin", kIds);
    held = true;
    login->loginParent(layer, "bo@example.org", "secret", record);
    layer->removeFromParent();
    layer = nullptr;
    frames(0.1f);
    settle();
    touch("OK");
    EXPECT_TRUE(account->isSignedIn());
}

TEST_F(LoginManagerTest, TheAddressChangesOnlyWhenTheServerAgrees)
{
    signIn();
    refuse("account/changeEmail", "CA06");
    run(&Login::changeEmail);
    touch("OK");
    EXPECT_TRUE(results.empty());
    EXPECT_EQ(account->getEmail(), "ann@example.org");
    accept("account/changeEmail", "{}");
    run(&Login::changeEmail, "bo@example.org "); // a keyboard's suggestions end in a blank
    restart();
    EXPECT_THAT(results, ElementsAre(Login::Success));
    EXPECT_EQ(account->getEmail(), "bo@example.org");
}

TEST_F(LoginManagerTest, AResetSaysWhetherTheMailIsOnItsWay)
{
    login->resetPasswordParent(layer, "bo@example.org", record);
    settle();
    expectAlert(getAppText("[msg]reset password email sent"));
    goOffline();
    login->resetPasswordParent(layer, "bo@example.org", record);
    settle();
    expectAlert(getAppText("[msg]wrong"));
    EXPECT_THAT(results, ElementsAre(Login::Success));
}
