#include "profiles/earlier/user_profile_scene.h"

#include "tests/profiles/profile_screen.h"

using FirstProfileEditorTest = ProfileScreen;

TEST_F(FirstProfileEditorTest, MakesAChildWithThePickedBirthday)
{
    Clock::getInstance()->setWall(1772442000LL * 1000000); // 2026
    users->chooseNewUser();
    slideIn(UserProfileScene::createScene());
    touch("#submit");
    expectAlert("[description]name empty");
    getBox("name")->setString("Leo");
    touch("#dyslexic");
    touch("#submit");
    expectAlert("[user]daily_level_select_warning");
    chooseLevel(2);

    touch("#birthday");
    for (int i = 0; i < 6; ++i) touch("#year-back");
    for (const char* arrow : {"#month-back", "#month-on", "OK"}) touch(arrow);
    touch("#birthday");
    touch("#month-on");
    pressBack();
    frames(0.3f);
    touch("#submit");
    EXPECT_TRUE(hasLeft());
    restart();
    const UserRawInfoCC& leo = users->getCurrentUserInfo()->user;
    EXPECT_EQ(leo.name, "Leo");
    EXPECT_EQ(std::pair(leo.birthYear, leo.birthMonth), std::pair(1996, 2));
    EXPECT_TRUE(users->isUsingDyslexicFont());
}

TEST_F(FirstProfileEditorTest, HandsAChildToTheAccountWhenTheServerAgrees)
{
    addChild("Mia");
    signIn();
    slideIn(UserProfileScene::createScene());
    refuse("user/sync", "CU03");
    touch("#sync");
    settle();
    touch("OK");
    EXPECT_FALSE(users->isSync());

    accept("user/sync", "{}");
    touch("#sync");
    settle();
    EXPECT_FALSE(find("#sync"));
    pressBack();
    restart();
    EXPECT_TRUE(users->isSync());
}
