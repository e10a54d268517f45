#include "profiles/profile_draft.h"
#include "tests/profiles/profile_screen.h"

using ProfileDraftTest = ProfileScreen;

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
