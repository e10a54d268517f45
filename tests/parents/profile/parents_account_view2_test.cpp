#include "parents/profile/parents_account_view2.h"

#include "foundation/app_kvs_manager.h"
#include "tests/parents/parents_area.h"
#include "ui/text/vesk_edit_box.h"

class AccountPanel : public ParentsArea
{
protected:
    ~AccountPanel() override { unsetenv("DAVADADE_DEVELOPER_DOMAIN"); }

    void openForm(const std::string& button)
    {
        signIn();
        enter();
        Finger::findAll<ParentsAccountView2>(getLayer<Node>()).at(0)->showAccountManagementPopup();
        touch(button);
    }
    void submit(const std::string& current, const std::string& entry, const std::string& repeat)
    {
        for (auto [box, text] : {std::pair{"#current", current}, {"#new", entry}, {"#repeat", repeat}})
            dynamic_cast<VeskEditBox*>(driver->see(box))->setString(text);
        touch("#change");
    }
    struct Fault {
        const char *current, *entry, *repeat, *key;
    };
    void expectRefused(std::initializer_list<Fault> faults)
    {
        for (auto& fault : faults) {
            submit(fault.current, fault.entry, fault.repeat);
            EXPECT_TRUE(sees(getAppText(fault.key))) << fault.key;
            touch("OK");
        }
    }
};

TEST_F(AccountPanel, OnlyTheDevelopersDomainGetsTheDebugSwitch)
{
    signIn(); // mum@example.org
    for (auto [domain, matches] :
         {std::pair{"", false}, {"ample.org", false}, {"example", false}, {"mum", false}, {"Example.org", true}}) {
        setenv("DAVADADE_DEVELOPER_DOMAIN", domain, 1);
        enter();
        EXPECT_EQ(sees("Debug mode"), matches) << domain;
    }
    for (bool on : {true, false}) {
        touch("Debug mode");
        touch("OK");
        EXPECT_EQ(AppKVSManager::isDebugEnabled(), on);
    }
}

TEST_F(AccountPanel, AStudentAtHomeCanOnlySignOut)
{
    signIn("school");
    account->setRemoteAccessInfo(addChild("Fay", 2, true)->user.userId, "Maple School", "Ms Rivera");
    enter();
    EXPECT_TRUE(sees("Maple School") && sees("Ms Rivera"));
    EXPECT_FALSE(sees("#trash") || sees("#course") || sees("#remoteAccess"));

    touch("#account");
    EXPECT_FALSE(sees("Change password"));
    accept("user/download");
    touch("Sign out");
    touch("#confirmSignOut");
    EXPECT_FALSE(account->isSignedIn());
    EXPECT_TRUE(sees("#signIn"));
}

TEST_F(AccountPanel, ChangesTheAddress)
{
    openForm("Change e-mail");
    expectRefused({{"abcd", "new@post", "new@post", "[description]warningwrongemail"},
                   {"abcd", "new@post.org", "New@post.org", "[msg]emails do not match"},
                   {"abc", "new@post.org", "new@post.org", "[msg]password too short"},
                   {"abcd", "new@post.org", "new@post.org", "[teacher]signin_error"}});
    EXPECT_EQ(countRequests("account/changeEmail"), 1);

    accept("account/changeEmail");
    submit("abcd", " new@post.org", "new@post.org ");
    EXPECT_FALSE(sees("#change"));
    EXPECT_TRUE(sees("new@post.org"));
}

TEST_F(AccountPanel, ShowsANewAddressHoweverTheAccountIsLeft)
{
    accept("account/checkId", R"({"email":"new@post.org","phoneNumber":""})");
    accept("account/changeEmail");
    signIn();
    enter();
    touch("#account");
    touch("#changeEmail");
    for (auto [box, text] : {std::pair{"#newEmail", "new@post.org"}, {"#password", "abcd"}}) {
        touch(box);
        driver->type(text);
    }
    touch("#submit");
    touch("#changePassword");
    driver->pressBack();
    driver->wait(0.5f);
    EXPECT_TRUE(sees("#account") && sees("new@post.org"));
}

TEST_F(AccountPanel, ChangesThePassword)
{
    accept("account/changePassword");
    openForm("Change password");
    expectRefused({{"old1", "new", "New", "[msg]passwords do not match"},
                   {"old1", "new", "new", "[msg]password too short"},
                   {"", "new1", "new1", "[settings]current_password_missing"}});
    EXPECT_EQ(countRequests("account/changePassword"), 0);

    submit("old1", "new1", "new1");
    EXPECT_EQ(countRequests("account/changePassword"), 1);
    EXPECT_FALSE(sees("#change"));
}
