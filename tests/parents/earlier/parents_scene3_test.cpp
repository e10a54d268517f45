#include "parents/earlier/parents_scene3.h"

#include "foundation/analytics.h"
#include "foundation/app_kvs_manager.h"
#include "foundation/language_manager.h"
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
