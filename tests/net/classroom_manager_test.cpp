#include "tests/net/scripted_server.h"

class ClassroomManagerTest : public ScriptedServer
{
protected:
    void SetUp() override
    {
        ScriptedServer::SetUp();
        classes->syncClassroom(json(R"({"classroom": [{"classId": 1, "name": "Bees", "codeName": "b"},
            {"classId": 2, "name": "Cats", "codeName": "c"}, {"classId": 3, "name": "Dogs", "codeName": "d"}]})"));
        classes->registerClassroom("c", "cats", true);
        classes->registerClassroom("d", "dogs", true);
    }
};

TEST_F(ClassroomManagerTest, AChangeOfClassChangesTheAccountAndForgetsTheStudent)
{
    classes->setDefaultClassroom();
    classes->setCurrentUserId("tom");
    addChild("Tom", true);
    restart();
    EXPECT_EQ(classes->getCurrentClassroomName(), "Cats");
    EXPECT_EQ(classes->getCurrentUserId(), "tom");
    EXPECT_TRUE(account->isUsedInClassroom());

    classes->setCurrentClassroomCode("d", "dogs");
    restart();
    EXPECT_EQ(account->getAccountId(), "dogs");
    EXPECT_EQ(classes->getCurrentUserId(), "");
    EXPECT_TRUE(users->userIds.empty());
}

TEST_F(ClassroomManagerTest, RegistrationsGoByTheClassId)
{
    for (const char* nothing : {"{}", R"({"classroom": []})", R"({"classroom": "x"})"})
        classes->syncClassroom(json(nothing));
    EXPECT_EQ(classes->getClassroomV().size(), 3u);
    classes->syncClassroom(
        json(R"({"classroom": [{"classId": 2, "codeName": "new"}, {"classId": 4, "codeName": "d"}, 7]})"));
    restart();
    EXPECT_EQ(classes->getClassroomCodeFromAccountId("cats"), "new");
    EXPECT_EQ(classes->getClassroomCodeFromAccountId("dogs"), "");
    EXPECT_EQ(classes->getClassId("d"), 4);
    EXPECT_EQ(classes->getClassId("b"), 0);
}

TEST_F(ClassroomManagerTest, TheSignedInAccountDecidesWhichClassIsCurrent)
{
    classes->setCurrentClassroomCode("c", "dogs");
    classes->syncAccountIdClassroomCode("c", account->currentAccountId);
    EXPECT_EQ(classes->getCurrentClassroomCode(), "d");
    EXPECT_EQ(account->getAccountId(), "dogs");
    addChild("Rex", true);
    classes->syncAccountIdClassroomCode("d", account->currentAccountId);
    EXPECT_EQ(users->userIds.size(), 1u);
}

TEST_F(ClassroomManagerTest, WithoutARegisteredClassNothingIsLeft)
{
    classes->setCurrentSiteCode("site");
    classes->setDefaultClassroom();
    for (const char* code : {"c", "d"}) classes->registerClassroom(code, "", false);
    classes->setDefaultClassroom();
    restart();
    EXPECT_FALSE(account->isSignedIn());
    EXPECT_TRUE(classes->getClassroomV().empty());
    EXPECT_EQ(classes->getCurrentSiteCode() + classes->getCurrentClassroomCode(), "");
}

TEST_F(ClassroomManagerTest, StudentsAreThoseOfTheLastReply)
{
    classes->syncProfile(json(R"({"user": [{"userId": "1"}]})"));
    classes->syncProfile(json(R"({"user": [{"userId": "2", "name": "Mia", "lastPlayTimestamp": {}}]})"));
    ASSERT_EQ(classes->getProfileV().size(), 1u);
    EXPECT_EQ(classes->getProfileV()[0].name, "Mia");
}
