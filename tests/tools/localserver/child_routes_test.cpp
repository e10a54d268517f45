#include "tests/tools/localserver/served.h"

class ChildRoutesTest : public Served
{
protected:
    static std::string child(const std::string& name, const std::string& more = "")
    {
        return "'user':[{'userId':'" + name + "','name':'" + name + "'" + more + "}]";
    }
    std::string migrate(const std::string& kept, const std::string& deleted = "null")
    {
        std::string outcome = ask("user/migration", "'remainUserIdV':" + kept + ",'deleteUserIdV':" + deleted);
        return outcome == "ok" ? data["processedUserId"].asString() : outcome;
    }
};

TEST_F(ChildRoutesTest, AFamilyHasRoomForThreeHoweverOftenEachIsCreated)
{
    signUpFamily("kim");
    for (const char* name : {"Ada", "Ben", "Ada", "Cy", "Cy"}) EXPECT_EQ(ask("user/create", child(name)), "ok");
    EXPECT_EQ(ask("user/create", child("Di")), "CU03");
    EXPECT_EQ(ask("user/delete", "'userId':'Di'"), "CU02");
    EXPECT_EQ(ask("user/delete", "'userId':'Ben'"), "ok");
    EXPECT_EQ(ask("user/upload", child("Ben")), "ok");
    EXPECT_EQ(migrate("['Ben']"), "");
    EXPECT_EQ(downloadNames(), "Ada,Cy");
    EXPECT_EQ(data["account"]["maxUserCount"], 3);
}

TEST_F(ChildRoutesTest, AnotherAccountNeitherSeesNorChangesAChild)
{
    signUpFamily("kim");
    ask("user/create", child("Ada"));
    signUpFamily("lee");
    install = "b";
    EXPECT_EQ(ask("user/upload", "'user':[{'userId':'Ada','name':'Eve'}]"), "ok");
    EXPECT_EQ(ask("user/sync", "'userId':'Ada'"), "CU01");
    EXPECT_EQ(ask("user/delete", "'userId':'Ada'"), "CU02");
    EXPECT_EQ(migrate("['Ada']", "['Ada']"), "Ada") << "dropped from that device only";
    EXPECT_EQ(downloadNames(), "");
    signUpFamily("kim");
    EXPECT_EQ(downloadNames(), "Ada");
}

TEST_F(ChildRoutesTest, MigrationNamesOnlyWhatTheDownloadBringsBack)
{
    EXPECT_EQ(ask("user/download", child("Ada", ",'numStars':4")), "ok");
    EXPECT_FALSE(data.isMember("user"));
    signUpFamily("kim");
    for (const char* name : {"Ben", "Cy", "Di"}) ask("user/upload", child(name));
    EXPECT_EQ(downloadNames(), "") << "an upload binds nobody";
    ask("user/setHistory", "'userId':'Eve'");

    EXPECT_EQ(migrate("['Ada','Ben','Cy','Di']"), "CU03");
    EXPECT_EQ(downloadNames(), "");
    for (int time = 0; time < 2; ++time)
        EXPECT_EQ(migrate("['Ada','Ben','Eve','Fay']", "['Cy','dummy']"), "Cy,dummy,Ada,Ben");
    EXPECT_EQ(downloadNames(), "Ada,Ben");
    EXPECT_EQ(data["user"][0]["numStars"]["here"], 4);
}

TEST_F(ChildRoutesTest, TheEmptyChildOfANewInstallStaysOnlyInAnEmptyAccount)
{
    signUpFamily("kim");
    ask("user/upload", "'user':[{'userId':'1','name':'Your Name','numStars':0},{'userId':'2','name':'Your Name'},"
                       "{'userId':'3','name':'Your Name','playingTime':20.5}]");
    for (const char* id : {"1", "2", "3"}) EXPECT_EQ(migrate(std::string("['") + id + "']"), id);
    downloadNames();
    ASSERT_EQ(data["user"].size(), 2u);
    EXPECT_EQ(data["user"][1]["userId"], "3");
}

TEST_F(ChildRoutesTest, AnInstallThatMissedTheMigrationsReplyStillCounts)
{
    signUpFamily("kim");
    ask("user/upload", child("Ada"));
    migrate("['Ada']");
    account = {};
    ask("user/upload", child("Ada", ",'accountId':'','numStars':9"));
    signUpFamily("kim");
    downloadNames();
    EXPECT_EQ(data["user"][0]["numStars"]["here"], 9);
}

TEST_F(ChildRoutesTest, AClassComesWholeAndACartByItsGroup)
{
    signIn("classroom/class/signin", "'email':'bees@maple','password':'honey123'");
    account["groupId"] = "";
    EXPECT_EQ(downloadNames(), "Ada,Ben,Chen");
    ask("user/getProfiles");
    EXPECT_EQ(data["user"][2]["name"], "Chen");

    signIn("account/signin", "'email':'rivera@maple.test','password':'chalk123','accountType':'school'");
    Json::Value own = account["groupId"];
    ask("cart/classCode", "'email':'okafor@maple.test','classCode':'4444'");
    Json::Value colleagues = account["groupId"] = data["groupId"];
    EXPECT_EQ(downloadNames(), "Hana,Ivo");
    std::string hana = data["user"][0]["userId"].asString();

    account["groupId"] = own;
    ask("user/upload", "'user':[{'userId':'" + hana + "','accountId':'x','numStars':5}]");
    EXPECT_EQ(downloadNames(), "Fay,Gus");
    account["groupId"] = colleagues;
    EXPECT_EQ(downloadNames(), "Hana,Ivo");
    EXPECT_EQ(data["user"][0]["numStars"]["here"], 5);

    signUpFamily("kim");
    account["groupId"] = colleagues;
    EXPECT_EQ(downloadNames(), "");
}

TEST_F(ChildRoutesTest, AMalformedRequestChangesNothing)
{
    signUpFamily("kim");
    ask("user/create", child("Ada"));
    for (std::string second :
         {"7", "{}", "{'userId':5}", "{'userId':'Ada','numStars':'many'}", "{'userId':'Ada','monsterInfo':[1]}",
          "{'userId':'Ada','monsterInfo':{'m':{'maxScore':1e30}}}"})
        EXPECT_EQ(ask("user/upload", "'user':[{'userId':'Ada','name':'Eve'}," + second + "]"), "CA00") << second;
    EXPECT_EQ(ask("user/unheardOf"), "CA00");
    EXPECT_EQ(downloadNames(), "Ada");
}
