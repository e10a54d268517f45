#include "parents/earlier/parents_scene3.h"

#include "engine/widgets/web_view.h"
#include "foundation/analytics.h"
#include "foundation/app_kvs_manager.h"
#include "foundation/language_manager.h"
#include "onboarding/earlier/chinese_signin_process.h"
#include "tests/onboarding/parent.h"
#include "tests/parents/parents_area.h"

using EarlierArea = ParentsArea;

TEST_F(EarlierArea, ACardOpensTheReportWithItsEditor)
{
    std::string id = addChild("Ann", 3)->user.userId;
    users->chooseCurrentUserId(users->userIds[0]);
    open(ParentsScene3::createScene);
    touch("Ann");
    EXPECT_EQ(users->currentUserId, id);
    touch("Edit");
    EXPECT_EQ(getScene(), "UserProfileScene2");
    touch("#cancel");
    touch("#close");
    EXPECT_EQ(getScene(), "ParentsScene3");
}

TEST_F(EarlierArea, ShowsWhatFitsTheAccount)
{
    signIn("school");
    open(ParentsScene3::createScene);
    EXPECT_TRUE(sees("Sync now"));
    EXPECT_FALSE(sees("Change password") || sees("Debug mode enable"));
    touch("Sign out");
    EXPECT_TRUE(sees("School sign-in") && sees("#addChild"));

    signIn();
    open(ParentsScene3::createScene);
    EXPECT_TRUE(sees("mum@example.org") && sees("Change password"));
}

TEST_F(EarlierArea, ItsSwitchesActAtOnce)
{
    open(ParentsScene3::createScene);
    driver->drag({1000, 200}, {1000, 1200});
    driver->wait(2);
    for (bool on : {false, true}) {
        touch("#bgm");
        EXPECT_EQ(store->getBool("bgm_play_on", !on), on);
    }
    touch("#data_collection");
    EXPECT_FALSE(Analytics::isDataCollecting());
}

TEST_F(EarlierArea, HelpIsAMailOutsideEnglish)
{
    app->changeLanguage(LanguageManager::getLanguageType("de"));
    driver->wait(0.1f);
    open(ParentsScene3::createScene);
    touch("#help");
    EXPECT_EQ(driver->getHost().mails.size(), 1u);
}

TEST_F(EarlierArea, TheHelpPageTurnsARequestIntoAMailAndRefusesToSignIn)
{
    open(ParentsScene3::createScene);
    touch("#help");
    WebView* page = Finger::findAll<WebView>(Director::getInstance()->getRunningScene()).at(0);
    page->loadUrl(server.url("hc/requests/new"));
    driver->wait(1);
    EXPECT_EQ(driver->getHost().mails.size(), 1u);
    page->loadUrl(server.url("hc/signin?next=faqs"));
    driver->see("Login not supported in Help Center");
    EXPECT_FALSE(page->canGoBack());
    page->loadUrl(server.url("hc/articles/1"));
    driver->wait(1);
    EXPECT_TRUE(page->canGoBack());
}

class EarlierSignUp : public Parent
{
protected:
    ~EarlierSignUp() override { *ChineseSigninProcess::getInstance() = {}; }
};

TEST_F(EarlierSignUp, EndsInTheAccountsPanel)
{
    open(ParentsScene3::createScene());
    tap(getAppText("[parents]register"));
    fill("#phone", std::string(kNumber) + "\n");
    driver->wait(0.5f);
    driver->getHost().phoneCodeAnswer = "sent";
    tap("#askInWords");
    readAlert();
    fill("#code", "123456\n");
    driver->wait(0.5f);
    tap("#send");
    for (auto [box, text] : {std::pair{"#email", kEmail}, {"#password", kPassword}, {"#repeat", kPassword}}) {
        fill(box, std::string(text) + "\n");
        driver->wait(0.5f);
    }
    tap("#send");
    tap("OK");
    driver->see("Change password");
    EXPECT_TRUE(sees(kEmail));
}

TEST_F(EarlierArea, ADeveloperCanPretendToBeAGuest)
{
    signIn();
    AppKVSManager::setDebugEnabled(true);
    open(ParentsScene3::createScene);
    getLayer<ParentsScene3>()->onStartForDebug(ParentsAccountView::LoginState::signedIn);
    touch("Not Login");
    EXPECT_TRUE(sees("School sign-in") && account->isSignedIn());
    touch("UserInfo Popup");
    EXPECT_EQ(getScene(), "ParentsUserDetailScene");
}
