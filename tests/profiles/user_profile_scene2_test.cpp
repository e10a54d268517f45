#include "profiles/user_profile_scene2.h"

#include "engine/widgets/scroll_view.h"
#include "tests/profiles/profile_screen.h"

class ProfileEditorTest : public ProfileScreen
{
protected:
    void SetUp() override
    {
        ProfileScreen::SetUp();
        Clock::getInstance()->setWall(1772442000LL * 1000000); // 2026
        signIn();
        sister = addChild("Mia", true, 3);
    }
    void openNew()
    {
        users->chooseNewUser();
        slideIn(UserProfileScene2::createScene());
    }
    void fillIn(const std::string& name, const std::string& year = "2020", const std::string& month = "5")
    {
        getBox("name")->setString(name);
        getBox("year")->setString(year);
        getBox("month")->setString(month);
    }
    void flip(const std::string& option)
    {
        static_cast<ScrollView*>(find("#form"))->jumpToBottom();
        touch("#" + option);
        static_cast<ScrollView*>(find("#form"))->jumpToTop();
    }
    void submit()
    {
        touch("#submit");
        settle();
    }

    UserInfoCC* sister = nullptr;
};

TEST_F(ProfileEditorTest, SaysWhatIsMissing)
{
    struct Case {
        const char *name, *year, *month, *alert;
    };
    openNew();
    for (Case c :
         {Case{" ", "2020", "5", "[msg]enter_name"}, Case{"Your Name", "2020", "5", "[msg]enter_name"},
          Case{"Leo", "", "5", "[description]dob_empty"}, Case{"Leo", "1999", "5", "[description]dob_empty"},
          Case{"Leo", "2027", "5", "[description]dob_empty"}, Case{"Leo", "2020", "13", "[description]dob_empty"},
          Case{"Leo", "2026", "12", "[user]daily_level_select_warning"}}) {
        fillIn(c.name, c.year, c.month);
        submit();
        expectAlert(c.alert);
    }
    EXPECT_TRUE(takeRequests("user/create").empty());
}

TEST_F(ProfileEditorTest, TheDevicesFirstChildIsYetToGetItsBirthday)
{
    users->createDefaultUser();
    slideIn(UserProfileScene2::createScene());
    EXPECT_EQ(getBox("year")->getString() + getBox("month")->getString(), "");
    fillIn("Leo");
    chooseLevel(2);
    submit();
    EXPECT_TRUE(hasLeft());
    EXPECT_EQ(users->getCurrentUserInfo()->user.birthYear, 2020);
}

TEST_F(ProfileEditorTest, WhomTheAccountDoesntTakeIsSavedAllTheSame)
{
    refuse("user/sync", "CU03");
    users->createDefaultUser();
    for (std::string name : {"Leo", "Lea"}) {
        slideIn(UserProfileScene2::createScene());
        fillIn(name);
        chooseLevel(2);
        held = name == "Lea";
        touch("#submit");
        held ? cancelBlocker() : settle();
        EXPECT_TRUE(hasLeft()) << name;
        restart();
        EXPECT_EQ(users->getStoredName(), name);
        EXPECT_FALSE(users->isSync());
    }
}

TEST_F(ProfileEditorTest, ANewChildKeepsItsFormThroughAChangeOfFont)
{
    openNew();
    fillIn("Leo");
    chooseLevel(2);
    flip("leftHanded");
    flip("dyslexic");
    submit();
    EXPECT_TRUE(hasLeft());
    restart();
    const UserInfoCC* leo = users->getCurrentUserInfo();
    EXPECT_EQ(leo->user.name, "Leo");
    EXPECT_EQ(std::pair(leo->user.birthYear, leo->user.birthMonth), std::pair(2020, 5));
    EXPECT_EQ(getLevel(leo), 2);
    EXPECT_TRUE(leo->isLeftHanded() && leo->isUsingDyslexicFont() && leo->isBound());
    EXPECT_EQ(users->userIds.size(), 2u);
}

TEST_F(ProfileEditorTest, GivingUpOnANewChildTouchesNoSibling)
{
    refuse("user/create", "CU01");
    openNew();
    fillIn("Leo");
    chooseLevel(1);
    flip("dyslexic");
    submit();
    touch("OK");
    chooseLevel(5);
    touch("#cancel");
    EXPECT_TRUE(hasLeft());
    EXPECT_EQ(users->getCurrentUserInfo(), sister);
    EXPECT_EQ(getLevel(sister), 3);
    EXPECT_EQ(users->userIds.size(), 1u);
    EXPECT_FALSE(VeskFontManager::getInstance()->isDyslexicFontApplied());
}

TEST_F(ProfileEditorTest, CancellingAnEditTakesEverythingBack)
{
    slideIn(UserProfileScene2::createScene());
    fillIn("Other");
    chooseLevel(5);
    EXPECT_TRUE(find("Level E"));
    flip("dyslexic");
    pressBack();
    pressBack();
    EXPECT_TRUE(hasLeft());
    restart();
    EXPECT_EQ(users->getStoredName(), "Mia");
    EXPECT_EQ(getLevel(users->getCurrentUserInfo()), 3);
    EXPECT_FALSE(users->isUsingDyslexicFont() || VeskFontManager::getInstance()->isDyslexicFontApplied());
}

TEST_F(ProfileEditorTest, AnEditIsSentAndIsMetricOutsideEnglish)
{
    users->setUsingMetricOnly(false);
    setLanguage("de");
    slideIn(UserProfileScene2::createScene());
    fillIn("Mina");
    submit();
    EXPECT_TRUE(hasLeft());
    EXPECT_TRUE(sister->isUsingMetricOnly());
    EXPECT_THAT(takeRequests("user/upload"), testing::ElementsAre(testing::HasSubstr("Mina")));
}

TEST_F(ProfileEditorTest, ItWaitsForTheServerUntilTheParentGivesUp)
{
    openNew();
    fillIn("Leo");
    chooseLevel(1);
    held = true;
    touch("#submit");
    pressBack();
    EXPECT_FALSE(hasLeft());
    cancelBlocker();
    EXPECT_EQ(users->userIds.size(), 1u);
    pressBack();
    EXPECT_TRUE(hasLeft());
}

TEST_F(ProfileEditorTest, AFullAccountIsNotAsked)
{
    account->maxUserCount = 1;
    openNew();
    fillIn("Leo");
    chooseLevel(1);
    submit();
    touch("OK");
    EXPECT_FALSE(hasLeft());
    EXPECT_TRUE(takeRequests("user/create").empty());
}

TEST_F(ProfileEditorTest, TellsOnceOfANameThatTheLevelTestFoundTaken)
{
    openNew();
    KeyValueStore::getInstance()->setBool("USER_DUPLICATED", true);
    chooseLevel(1);
    frames(1.2f);
    expectAlert("[warning]duplecate user name");
    chooseLevel(1);
    frames(1.2f);
    EXPECT_FALSE(find("OK"));
}
