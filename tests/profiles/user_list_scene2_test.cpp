#include "profiles/user_list_scene2.h"

#include "foundation/vesk_device_data_cc.h"
#include "foundation/vesk_time_converter.h"
#include "profiles/child_choice.h"
#include "profiles/earlier/user_list_scene.h"
#include "tests/profiles/profile_screen.h"

using ProfileChooserTest = ProfileScreen;

TEST_F(ProfileChooserTest, TheLineTellsWhereAndWhenAChildPlayed)
{
    struct Case {
        const char *device, *install;
        int secondsAgo;
        const char* line;
    };
    Clock::getInstance()->setWall(1772442000LL * 1000000);
    VeskDeviceDataCC::getInstance()->installId = "here";
    UserInfoCC* child = addChild("Mia");
    EXPECT_EQ(getLastDeviceInfo(child), "This device");
    for (Case c :
         {Case{"Tablet", "here", 5, "Today · This device"}, Case{"100%s", "far", 86400, "Today · 100%s"},
          Case{"Tablet (1)", "far", 86401, "1d ago · Tablet (1)"}, Case{"", "far", 172800, "2d ago · This device"}}) {
        child->user.lastPlayDeviceName = c.device;
        child->user.lastPlayInstallId = c.install;
        child->user.lastPlayTimestamp =
            VeskTimeConverter::convert_time_to_GMT_timestamp(users->serverTime() - c.secondsAgo);
        EXPECT_EQ(getLastDeviceInfo(child), c.line);
    }
}

TEST_F(ProfileChooserTest, TheLastOfAClassIsReachedByScrollingAndPlaysInItsFont)
{
    signIn("school", 100);
    for (auto* create : {UserListScene2::createScene, UserListScene::createScene}) {
        users->removeAllUsers();
        for (int i = 0; i < 20; ++i) addChild("Child " + std::to_string(i), true);
        UserInfoCC* last = addChild("Zoe", true);
        users->setUsingDyslexicFont(true);
        users->chooseCurrentUserId(users->userIds.front());
        VeskFontManager::getInstance()->setDyslexic(false);
        slideIn(create());
        EXPECT_FALSE(find("#parents"));
        for (int i = 0; i < 3; ++i) {
            press({700, 400});
            moveTo({700, 1200}, 20);
            lift();
            frames(1);
        }
        EXPECT_NE(users->getCurrentUserInfo(), last);
        touch("Zoe");
        EXPECT_EQ(users->getCurrentUserInfo(), last);
        EXPECT_TRUE(VeskFontManager::getInstance()->isDyslexicFontApplied());
        frames(1);
    }
}

TEST_F(ProfileChooserTest, ASchoolSeesOnlyItsOwnChildrenAndNobodyMarkedBeforeAChoice)
{
    signIn("school");
    addChild("Local");
    UserInfoCC* student = addChild("Student", true);
    users->chooseCurrentUserId(student->id);
    for (bool hasPlayed : {false, true}) {
        if (hasPlayed) users->recordLastPlay(student);
        for (auto* create : {UserListScene2::createScene, UserListScene::createScene}) {
            slideIn(create());
            EXPECT_TRUE(find("Student"));
            EXPECT_FALSE(find("Local"));
            EXPECT_EQ(find("#current") != nullptr, hasPlayed && create == UserListScene2::createScene);
        }
    }
}

TEST_F(ProfileChooserTest, LongNamesThatBeginAlikeCanBeToldApart)
{
    signIn("school", 100);
    addChild("Anna-Katharina K.", true);
    UserInfoCC* second = addChild("Anna-Katharina L.", true);
    addChild("Maximiliane-Theodora", true);
    slideIn(UserListScene2::createScene());
    EXPECT_TRUE(find("Maximiliane-Th"));
    touch("Anna-Katharina L.");
    EXPECT_EQ(users->getCurrentUserInfo(), second);
}
