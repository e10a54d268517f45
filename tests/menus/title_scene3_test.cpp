#include "menus/title_scene3.h"

#include "foundation/language_manager.h"
#include "foundation/localization_manager.h"
#include "net/connection_blocker.h"
#include "net/school_manager_cc.h"
#include "profiles/account/account_popup.h"
#include "profiles/user_profile_scene2.h"
#include "tests/menus/running_app.h"
#include "tools/play/finger.h"

using HomeTest = RunningApp;
using SyncStatus = NetworkManagerCC::SyncStatus;

TEST_F(HomeTest, ButtonsFollowTheAccount)
{
    struct Case {
        const char* type;
        std::vector<std::string> seen, unseen;
    };
    EXPECT_FALSE(sees("#name"));
    for (const Case& each : {Case{"normal", {"Parents", "#name"}, {"#classroom", "#cart"}},
                             Case{"school", {"Teachers"}, {"#name", "#classroom", "#cart"}},
                             Case{"classroom", {"Teachers", "#classroom"}, {"#name"}}}) {
        signIn(each.type);
        goHome();
        for (auto& what : each.seen) EXPECT_TRUE(sees(what)) << each.type << " " << what;
        for (auto& what : each.unseen) EXPECT_FALSE(sees(what)) << each.type << " " << what;
    }

    signIn("school");
    SchoolManagerCC::getInstance()->add("mum@example.org", "Bees");
    SchoolManagerCC::getInstance()->add("other@example.org", "Ants");
    goHome();
    EXPECT_TRUE(sees("Bees"));
}

TEST_F(HomeTest, GoHandsTheDevicesChildToTheAccount)
{
    signIn();
    child().dailyInfo.dailyLevel = 2;
    std::string id = users->currentUserId;
    goHome();

    EXPECT_EQ(tapForScene("#go"), "TitleScene3") << "refused";
    EXPECT_TRUE(users->findUserInfo(id));

    reply("user/migration", R"({"result":true,"data":{"processedUserId":"somebody"}})");
    goHome();
    EXPECT_EQ(tapForScene("#go"), "ModeSelectionScene3") << "nobody was taken";
    EXPECT_EQ(users->pendingCurrentUserId, "");
    goHome();
    driver->tap("#name");
    driver->see("Who is playing?");

    reply("user/migration", R"({"result":true,"data":{"processedUserId":"somebody , )" + id + R"( "}})");
    goHome();
    EXPECT_EQ(tapForScene("#go"), "TitleScene3");
    EXPECT_FALSE(users->findUserInfo(id));
    EXPECT_EQ(users->pendingCurrentUserId, id) << "to be current again when it comes back";
}

TEST_F(HomeTest, ANewInstallsEmptyChildTakesNoPlaceInTheAccount)
{
    signIn();
    users->chooseNewUser();
    UserInfoCC* ann = users->getCurrentUserInfo();
    ann->user.name = "Ann";
    ann->user.isSync = true;
    ann->user.accountId = "account";
    ASSERT_EQ(users->registerUser(ann, false, true), 0);
    ASSERT_EQ(account->getMaxUserCnt(), 1);
    goHome();
    EXPECT_NE(tapForScene("#go"), "TitleScene3") << "asks the parent to delete profiles, or for a connection";
}

TEST_F(HomeTest, ABoundChildPlaysWithoutARequest)
{
    signIn();
    child().dailyInfo.dailyLevel = 2;
    child().isSync = true;
    child().accountId = "account";
    goHome();
    EXPECT_TRUE(sees("#cloud"));
    EXPECT_EQ(tapForScene("#go"), "ModeSelectionScene3");
    EXPECT_EQ(countRequests("user/migration"), 0);
}

TEST_F(HomeTest, ADeviceThatLayAtHomeHearsWhatWasPlayedOnOthers)
{
    auto tell = [this](const std::string& name, int stars) {
        reply("user/download", R"({"result":true,"data":{"user":[{"userId":")" + name + R"(","name":")" + name +
                                   R"(","numStars":{"here":0,"others":)" + std::to_string(stars) +
                                   R"(},"dailyInfo":{"dailyLevel":2}}]}})");
    };
    auto wake = [this](float seconds = 2) {
        driver->background();
        driver->foreground();
        driver->wait(seconds);
    };
    signIn();
    users->removeAllUsers();
    tell("Ann", 5);
    goHome();
    tell("Ann", 8);
    wake();
    EXPECT_EQ(child().totalStars(), 8);

    tell("Ben", 1);
    wake();
    EXPECT_TRUE(sees("Ben")) << "before he plays";

    setSilent(true);
    wake(0.2f);
    EXPECT_EQ(tapForScene("#go"), "ModeSelectionScene3") << "a slow server keeps a child from playing";
    goHome();
    wake();
    EXPECT_TRUE(Finger::findAll<ConnectionBlocker>(Director::getInstance()->getRunningScene()).empty());
    setSilent(false);

    goHome();
    reply("user/download", "");
    wake();
    EXPECT_EQ(tapForScene("#go"), "ModeSelectionScene3") << "the connection has gone";
}

TEST_F(HomeTest, AnAccountThatIsNoMoreIsToldOfOnce)
{
    signIn();
    reply("user/download", R"({"result":false,"errorCode":"CA99"})");
    goHome();
    driver->background();
    driver->foreground();
    driver->wait(1);
    EXPECT_EQ(Finger::findAll<AccountPopup>(Director::getInstance()->getRunningScene()).size(), 1u);
}

TEST_F(HomeTest, NobodyPlaysInPlaceOfARemoteStudent)
{
    signIn("school");
    child().dailyInfo.dailyLevel = 2;
    account->setRemoteAccessInfo("student", "school", "teacher");
    goHome();
    EXPECT_EQ(tapForScene("#go"), "TitleScene3");
    driver->tap("OK");

    reply("user/download", R"({"result":true,"data":{"user":[{"userId":"student","dailyInfo":{"dailyLevel":2}}]}})");
    EXPECT_EQ(tapForScene("#go"), "ModeSelectionScene3") << "it has come now";

    reply("user/download", R"({"result":true,"data":{"user":[]}})");
    goHome();
    EXPECT_TRUE(sees("Go")) << "the class has it no more, and a child of the family's would be out of reach here";
    EXPECT_EQ(tapForScene("#go"), "TitleScene3");
    EXPECT_TRUE(sees(LocalizationManager::getInstance()->getErrorMessageForKey("CU02")));
}

TEST_F(HomeTest, NoChildIsAddedWhileThoseOfTheAccountAreStillToCome)
{
    signIn();
    users->removeAllUsers();
    goHome();
    EXPECT_TRUE(sees("Go")) << "as if there were some";
    EXPECT_EQ(tapForScene("#go"), "TitleScene3");
    EXPECT_EQ(users->getUserInfoList().size(), 0u);
    driver->tap("OK");

    reply("user/download",
          R"({"result":true,"data":{"user":[{"userId":"ann","name":"Ann","dailyInfo":{"dailyLevel":2}}]}})");
    EXPECT_EQ(tapForScene("#go"), "TitleScene3") << "who plays is to be seen first";
    EXPECT_TRUE(sees("Ann"));
    EXPECT_EQ(tapForScene("#go"), "ModeSelectionScene3");
}

TEST_F(HomeTest, WhenTheOnlyChildIsDeletedElsewhereAnotherCanStart)
{
    signIn();
    child().dailyInfo.dailyLevel = 2;
    child().isSync = true;
    child().accountId = "account";
    reply("user/download", R"({"result":true,"data":{"account":{"maxUserCount":3}}})");
    goHome();
    EXPECT_EQ(users->getUserInfoList().size(), 1u) << "nobody was named, nor left out";

    reply("user/download", R"({"result":true,"data":{"user":[]}})");
    goHome();
    driver->wait(3);
    EXPECT_TRUE(users->getUserInfoList().empty());
    int asked = countRequests("user/download");
    driver->wait(3);
    EXPECT_EQ(countRequests("user/download"), asked) << "home opens again and again";

    EXPECT_EQ(tapForScene("#go"), "TitleScene3") << "refused";
    EXPECT_TRUE(users->getUserInfoList().empty());
    driver->tap("OK");
    reply("user/create", R"({"result":true,"data":{}})");
    EXPECT_NE(tapForScene("#go"), "TitleScene3");
    EXPECT_TRUE(users->isSync()) << "the next family gets it";
}

TEST_F(HomeTest, AfterAFormThatANewDayCutShortTheFormerChildPlaysOn)
{
    std::string id = users->currentUserId;
    users->chooseNewUser();
    open(UserProfileScene2::createScene);
    driver->background();
    driver->setDate("2031-01-01 09:00");
    driver->foreground();
    driver->see("#go", 10);
    EXPECT_EQ(users->currentUserId, id);
}

TEST_F(HomeTest, WarnsOnlyOfProgressThatIsWaiting)
{
    signIn();
    users->removeAllUsers(); // who would have something to send
    NetworkManagerCC::getInstance()->setSyncStatus(SyncStatus::none);
    goHome();
    EXPECT_FALSE(sees("#saveFailed"));

    NetworkManagerCC::getInstance()->setSyncStatus(SyncStatus::sent);
    goHome();
    int asked = countRequests("user/download");
    driver->tap("#saveFailed");
    driver->wait(1);
    EXPECT_EQ(countRequests("user/download"), asked + 1);
    driver->tap("OK");
    driver->see("#saveFailed");

    NetworkManagerCC::getInstance()->setSyncStatus(SyncStatus::confirmed);
    goHome();
    driver->see("Your progress is saved", 2);
    driver->gone("Your progress is saved", 5);
    EXPECT_EQ(NetworkManagerCC::getInstance()->getSyncStatus(), SyncStatus::none);
}

TEST_F(HomeTest, ARetryOnlineBringsTheGreenBar)
{
    signIn();
    NetworkManagerCC::getInstance()->setSyncStatus(SyncStatus::sent);
    goHome();
    driver->see("#saveFailed");

    reply("user/download", R"({"result":true,"data":{}})");
    driver->tap("#saveFailed");
    driver->see("Your progress is saved");
    EXPECT_FALSE(sees("#saveFailed"));
}

TEST_F(HomeTest, NobodyReadsThatAnotherFamilysProgressIsSaved)
{
    signIn();
    users->removeAllUsers(); // who would have something to send
    NetworkManagerCC::getInstance()->setSyncStatus(SyncStatus::sent);
    account->signOff(false, true);
    reply("user/download", R"({"result":true,"data":{}})");
    signIn();
    goHome();
    driver->wait(1);
    EXPECT_FALSE(sees("Your progress is saved"));
}

TEST_F(HomeTest, OffersEnglishAndTheLanguageBeforeIt)
{
    auto* language = LanguageManager::getInstance();
    EXPECT_FALSE(sees("#language")) << "on an English device";
    app->changeLanguage(LanguageManager::getLanguageType("fr"));
    for (const char* expected : {"en", "fr"}) {
        driver->wait(1);
        driver->tap("#language");
        driver->wait(1);
        driver->tap("OK");
        EXPECT_EQ(language->getAppLanguageCode(), expected);
    }
}
