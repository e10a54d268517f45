#include "engine/services/files.h"
#include "net/classroom_manager.h"
#include "parents/profile/parents_user_info_folder2.h"
#include "tests/parents/parents_area.h"

class Profiles : public ParentsArea
{
protected:
    void addFamily(int limit)
    {
        signIn();
        account->maxUserCount = limit;
        users->removeAllUsers();
        ann = addChild("Ann", 3, true)->user.userId;
        bo = addChild("Bo", 0)->user.userId;
        enter();
    }
    void deleteChild(const std::string& card, const std::string& answer)
    {
        if (sees("#trash")) touch("#trash");
        touch(card, "delete");
        touch(answer);
    }

    std::string ann, bo;
};

TEST_F(Profiles, OffersACardWhileTheAccountHasRoom)
{
    addFamily(3);
    EXPECT_TRUE(sees("Level C") && sees("Choose a level") && sees("#addChild"));
    account->maxUserCount = 2;
    enter();
    EXPECT_FALSE(sees("#addChild"));
}

TEST_F(Profiles, NothingOpensWhileDeleting)
{
    addFamily(3);
    touch("#trash");
    touch("#child1", "course");
    touch("#child1", "report");
    touch("#addChild");
    EXPECT_EQ(getScene(), "ParentsScene4");
    EXPECT_EQ(users->currentUserId, bo);

    accept("user/setHistory");
    touch("#trashSelected");
    driver->wait(1);
    touch("#child1", "report");
    driver->see("#gameDetail");
    EXPECT_EQ(users->currentUserId, ann);
}

TEST_F(Profiles, AChildGoesOnlyAfterYesAndTheServersConsent)
{
    addFamily(3);
    deleteChild("#child1", "Keep it");
    EXPECT_EQ(countRequests("user/delete"), 0);

    deleteChild("#child1", "Delete");
    touch("OK");
    EXPECT_TRUE(users->findUserInfo(ann)) << "the server has refused";

    accept("user/delete");
    deleteChild("#child1", "Delete");
    EXPECT_FALSE(users->findUserInfo(ann) || sees("Ann"));

    deleteChild("#child1", "Delete");
    EXPECT_FALSE(users->findUserInfo(bo) || sees("Bo"));
    EXPECT_EQ(countRequests("user/delete"), 2) << "Bo was on this device only";
    for (const std::string& id : {ann, bo}) EXPECT_FALSE(Files::getInstance()->exists(getUserInfoPath(id)));

    driver->pressBack();
    driver->see("#go");
}

TEST_F(Profiles, TheReportNeedsTheServerAndAParentWhoStillWaits)
{
    addFamily(3);
    touch("#child1", "report");
    EXPECT_EQ(getScene(), "ParentsScene4");
    EXPECT_TRUE(sees("OK")) << "a popup tells of it";

    accept("user/setHistory");
    enter();
    auto cards = Finger::findAll<ParentsUserInfoFolder2>(getLayer<Node>());
    cards[0]->reportCallback();
    cards[1]->profileCallback(); // before the answer
    driver->wait(3);
    EXPECT_EQ(getScene(), "UserProfileScene2") << "Ann's games under Bo's name";
}

TEST_F(Profiles, ATeacherHearsHowTheSyncWent)
{
    signIn("school");
    enter();
    EXPECT_TRUE(sees("Teachers"));
    touch("Sync now");
    EXPECT_FALSE(sees("Syncing…"));
    touch("OK");

    accept("user/download");
    touch("Sync now");
    EXPECT_TRUE(sees("Sync now"));
    EXPECT_FALSE(sees("OK") || sees("Syncing…"));
}

TEST_F(Profiles, SigningTheCurrentClassOutPassesToTheNext)
{
    auto* classes = ClassroomManager::getInstance();
    classes->addClassroom({1, "Bees", "bees", "a1", 0, true});
    classes->addClassroom({2, "Owls", "owls", "a2", 0, true});
    classes->addClassroom({3, "Foxes", "foxes", "a3", 0, true});
    classes->addClassroom({4, "Newts", "newts", "", 0, false});
    classes->setCurrentClassroomCode("owls", "a2");
    enter();
    EXPECT_FALSE(sees("Newts"));

    for (auto [code, current] : {std::pair<std::string, std::string>{"foxes", "owls"}, {"owls", "bees"}}) {
        touch("#signOut-" + code);
        touch("OK");
        EXPECT_FALSE(sees("#signOut-" + code));
        EXPECT_EQ(classes->getCurrentClassroomCode(), current);
    }
    touch("#signOut-bees");
    touch("OK");
    EXPECT_TRUE(sees("#signIn"));
}
