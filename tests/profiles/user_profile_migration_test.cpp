#include "profiles/user_profile_migration_popup.h"
#include "profiles/user_profile_migration_scene.h"
#include "tests/profiles/profile_screen.h"
#include "ui/popups/parental_gate_view.h"

// Four children in an account for two.
class ProfileMigrationTest : public ProfileScreen
{
protected:
    void SetUp() override
    {
        ProfileScreen::SetUp();
        signIn("personal", 2);
        for (const char* name : {"Ann", "Bo", "Cy", "Di"}) ids[name] = addChild(name)->id;
    }
    void open() { slideIn(UserProfileMigrationScene::createScene()); }
    void deleteBoAndDi()
    {
        open();
        for (const char* what : {"Bo", "Di", "#ok", "#confirm", "#confirm"}) touch(what);
        if (!held) settle();
    }
    void process(const std::string& processed)
    {
        accept("user/migration", R"({"processedUserId": ")" + processed + "\"}");
    }
    bool hasFiles(const std::string& name) { return files->exists(getUserInfoPath(ids[name])); }
    bool isHome()
    {
        frames(0.7f);
        return !director()->getRunningScene()->getChildByName("UserProfileMigrationScene");
    }

    std::map<std::string, std::string> ids;
};

TEST_F(ProfileMigrationTest, TooFewMarksLeadBackToTheCards)
{
    open();
    Vec2 cy = StageView::getPointOf(find("Cy"));
    touch("Bo");
    tap(cy);
    tap(cy);
    touch("#ok");
    EXPECT_TRUE(find(getAppText("profile_number_overflow")));
    touch("#confirm");
    tap(cy);
    for (const char* what : {"#ok", "#confirm"}) touch(what);
    std::string popup = StageView::getTree("#UserProfileMigrationPopup");
    for (auto [name, listed] : {std::pair{"Bo", true}, {"Cy", true}, {"Ann", false}})
        EXPECT_EQ(popup.find('"' + std::string(name) + '"') != std::string::npos, listed) << name;
    touch("#no");
    EXPECT_TRUE(takeRequests("user/migration").empty());
}

TEST_F(ProfileMigrationTest, OnlyTheDeletedLoseTheirFiles)
{
    users->chooseCurrentUserId(ids["Ann"]);
    process(ids["Ann"] + ", " + ids["Bo"] + "," + ids["Di"]);
    deleteBoAndDi();
    EXPECT_TRUE(find("Done"));
    EXPECT_EQ(users->pendingCurrentUserId, ids["Ann"]) << "plays on when the account's children are here";
    EXPECT_THAT(users->userIds, testing::ElementsAre(ids["Cy"]));
    EXPECT_TRUE(hasFiles("Ann"));
    EXPECT_FALSE(hasFiles("Bo") || hasFiles("Di"));
    pressBack();
    EXPECT_TRUE(isHome());
}

TEST_F(ProfileMigrationTest, WhatTheServerDidNotDeleteIsNotDone)
{
    process(ids["Bo"]);
    deleteBoAndDi();
    EXPECT_TRUE(find(getAppText("[msg]wrong")));
    EXPECT_TRUE(users->findUserInfo(ids["Di"]) && hasFiles("Di"));
    touch("#confirm");
    EXPECT_TRUE(isHome()) << "a card has lost its child";
}

TEST_F(ProfileMigrationTest, OfflineNobodyIsRemoved)
{
    goOffline();
    deleteBoAndDi();
    EXPECT_TRUE(find(getAppText("alert_internet_connection_title")));
    touch("#confirm");
    EXPECT_FALSE(isHome());
    EXPECT_EQ(users->userIds.size(), 4u);
}

TEST_F(ProfileMigrationTest, ThePopupStaysWhileTheServerIsAsked)
{
    held = true;
    deleteBoAndDi();
    pressBack();
    cancelBlocker();
    EXPECT_TRUE(find(getAppText("delete_selected1")));
    touch("#no");
    EXPECT_TRUE(find("#ok"));
}

TEST_F(ProfileMigrationTest, AGateThatOutlivesItsPopupLeadsNowhere)
{
    auto* popup = UserProfileMigrationPopup::create(scene);
    popup->setState(UserProfileMigrationPopup::OverLimit);
    popup->show(nullptr, true);
    frames(1);
    touch("#confirm");
    auto* gate = dynamic_cast<ParentalGateView*>(scene->getChildren().back().get());
    ASSERT_TRUE(gate);
    popup->dismiss(false);
    gate->dismiss(true);
    frames(1);
    settle();
    EXPECT_TRUE(takeRequests("user/download").empty());
}

TEST_F(ProfileMigrationTest, TheSeventhCardScrollsIntoReach)
{
    for (const char* name : {"Ed", "Flo", "Gus"}) addChild(name);
    open();
    EXPECT_TRUE(find("#ok"));
    press({1024, 500});
    moveTo({1024, 1100}, 20);
    lift();
    frames(1);
    EXPECT_FALSE(find(getAppText("delete_selected2")));
    touch("Gus");
    EXPECT_TRUE(find(getAppText("delete_selected2")));
}
