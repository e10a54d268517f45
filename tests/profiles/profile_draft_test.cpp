#include "profiles/profile_draft.h"

#include "foundation/share_db.h"
#include "tests/profiles/profile_screen.h"

using ProfileDraftTest = ProfileScreen;

TEST_F(ProfileDraftTest, ANewChildsBirthdayDecidesWhichLevelIsProposed)
{
    addChild("Leo")->user.birthYear = 2018;
    ProfileDraft old = ProfileDraft::load();
    old.birthYear = 2021;
    old.shareBirthday();
    EXPECT_EQ(users->getCurrentUserInfo()->user.birthYear, 2018) << "nothing has been saved";

    users->chooseNewUser();
    ProfileDraft draft = ProfileDraft::load();
    draft.birthYear = 2020;
    draft.shareBirthday();
    EXPECT_EQ(users->getCurrentUserInfo()->user.birthYear, 2020);

    users->createDefaultUser();
    draft = ProfileDraft::load();
    draft.birthYear = 2019;
    draft.shareBirthday();
    EXPECT_EQ(users->getCurrentUserInfo()->user.birthYear, 2019) << "of the device's first child";
}

TEST_F(ProfileDraftTest, ReachesTheChildThatItWasLoadedFromWhoeverIsCurrentByThen)
{
    std::string leo = addChild("Leo")->id, mia = addChild("Mia")->id;
    users->chooseCurrentUserId(mia);
    ProfileDraft draft = ProfileDraft::load();
    users->chooseCurrentUserId(leo);
    draft.name = "Mila";
    draft.level = 4;
    draft.save();
    EXPECT_EQ(UserInfoCC(leo).user.name, "Leo");
    EXPECT_EQ(UserInfoCC(mia).user.name, "Mila");
    EXPECT_EQ(UserInfoCC(mia).user.dailyInfo.dailyLevel, 4);
}

TEST_F(ProfileDraftTest, TheSisterAppsHearOfANewLevel)
{
    addChild("Leo");
    ProfileDraft draft = ProfileDraft::load();
    draft.level = 4;
    draft.save();
    EXPECT_EQ(ShareDB::getInstance()->getValue("MATH_LEVEL", ""), "D");
}
