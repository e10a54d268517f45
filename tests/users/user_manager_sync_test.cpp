#include "aipractice/ai_practice_manager.h"
#include "daily/daily_v2_manager.h"
#include "tests/users/children.h"

using testing::ElementsAre;
using testing::UnorderedElementsAre;

class Sync : public Children
{
protected:
    // Each changes one part, which goes under that name.
    std::map<std::string, std::function<void()>> getChanges()
    {
        return {{"freechoiceInfo", [this] { play("Counting", 1, 1); }},
                {"gameHistory", [this] { play("Counting", 1, 1, GameModeEnum::mission); }},
                {"missionInfo", [this] { children->missionProgressed("2"); }},
                {"monsterInfo", [this] { meet("A.M.1"); }},
                {"practiceInfo", [this] { children->challengeCompleted("x", 1, 1, 1); }},
                {"practiceAIInfo", [] { AIPracticeManager::getInstance()->setTimedRecord({}, 1, ++rings); }},
                {"dailyV2Info", [] { DailyV2Manager::getInstance()->itemCleared(); }}};
    }
    void download(const std::string& members)
    {
        children->updateUsersInfo(json(R"([{"userId":")" + id + "\"," + members + "}]"));
    }

    static inline int rings = 0;
    std::string id = child()->id;
};

// --- Up

TEST_F(Sync, AnUploadHasThisDevicesCountsAndWhatHasChanged)
{
    upload();
    EXPECT_TRUE(children->getJsonAllUserData(0).isNull());
    child()->user.needToUpload = true;
    EXPECT_THAT(upload()[0].getMemberNames(),
                UnorderedElementsAre("userId", "accountId", "groupId", "name", "isSync", "lastPlayTimestamp",
                                     "playingTime", "nonplayingTime", "numKeys", "numStars", "birthMonth", "birthYear",
                                     "medalMigrationCount", "userOptions"));

    meet("A.M.1");
    upload();
    child()->user.numStarsOthers = 50;
    child()->ext.gameHistory.push_back({"another device", 1, "Sudoku", 1, "", 0, 0, true});
    meet("A.M.2", false);
    play("Counting", 2, 3, GameModeEnum::mission);
    Json::Value sent = upload()[0];
    EXPECT_EQ(sent["numStars"], 3);
    EXPECT_EQ(sent["monsterInfo"], json(R"({"A.M.2":{"maxScore":3,"lastScore":3,"isCaptured":false,"numSuccess":0,
        "numFail":1,"lastAssessmentVariationId":"quiz","dateCaptured":"2024-01-01 10:00:00",
        "lastTimestamp":"2024-01-01 10:00:00"}})"));
    EXPECT_EQ(sent["gameHistory"], json(R"([{"logNum":1,"gameName":"Counting","level":2,"numSolved":3,"numTotal":10,
        "timestamp":"2024-01-01 10:00:00"}])"));
    EXPECT_FALSE(child()->hasUnsentChanges());
}

TEST_F(Sync, AChangeWaitsUntilAnUploadThatCarriedItSucceeds)
{
    for (auto& [part, change] : getChanges()) {
        SCOPED_TRACE(part);
        change();
        children->getJsonAllUserData(5);
        children->completeUpload(false, 5);
        restart();
        EXPECT_TRUE(children->getJsonAllUserData(6)[0].isMember(part));
        change(); // on its way
        children->completeUpload(true, 6);
        restart();
        EXPECT_TRUE(upload()[0].isMember(part));
        restart();
        EXPECT_TRUE(children->getJsonAllUserData(0).isNull());
    }
}

TEST_F(Sync, ASuccessVouchesOnlyForItsOwnUpload)
{
    upload();
    play("Counting", 1, 1);
    children->getJsonAllUserData(7);
    meet("A.M.1");
    UserInfoCC* first = child();
    UserInfoCC* sibling = addChild("Ann");
    children->getJsonAllUserData(7); // in the same second
    children->completeUpload(true, 7);
    children->completeUpload(false, 7);
    EXPECT_TRUE(sibling->hasUnsentChanges());
    Json::Value left = children->getJsonUserData(first, 0);
    EXPECT_TRUE(left.isMember("monsterInfo"));
    EXPECT_FALSE(left.isMember("freechoiceInfo"));
}

// --- Down

TEST_F(Sync, TheServersCopyReplacesWhatItNames)
{
    play("Counting", 1, 2);
    children->missionProgressed("2");
    meet("A.M.1");
    DailyV2Manager::getInstance()->itemCleared();
    upload();
    signIn();
    download(R"("numStars":{"others":7},"numKeys":5,"userOptions":{"isUsingNumpad":true},
        "monsterInfo":{"A.M.2":{"isCaptured":true,"numSuccess":{"here":0,"others":1}}},
        "missionInfo":{"missionStatus":{"3":{"progress":3}}},
        "practiceAIInfo":{"timeLimit":{"numRing":{"here":7},"recordStatus":{"TL2":{"numSolved":9}}}},
        "dailyV2Info":{"currentCostume":4,"unitStatus":{"A.M.2":{"label":"A2","itemIndex":2}}})");
    restart();

    const UserRawInfoCC& user = child()->user;
    EXPECT_TRUE(user.isBound());
    EXPECT_EQ(user.name, "Your Name");
    EXPECT_EQ(user.totalStars(), 9);
    EXPECT_EQ(user.totalKeys(), 0);
    EXPECT_TRUE(children->isUsingNumpad() && children->isUsingMetricOnly());
    EXPECT_FALSE(children->isMonsterPresented("A.M.1"));
    EXPECT_EQ(user.monsterInfo.at("A.M.2").totalSuccess(), 1);
    EXPECT_EQ(children->getMissionProgress("2"), 1);
    EXPECT_EQ(children->getMissionProgress("3"), 3);
    EXPECT_EQ(AIPracticeManager::getInstance()->getTimedRecordOfLevel({}, 2), 9);
    EXPECT_EQ(DailyV2Manager::getInstance()->getCurrentCostume(), 4);
    EXPECT_THAT(child()->plan.unitRawM, ElementsAre(testing::Key("A.M.2")));
    EXPECT_FALSE(child()->hasUnsentChanges());
}

TEST_F(Sync, TimeThatTheServerHasntHeardOfStays)
{
    signIn();
    play("Counting", 1, 1);
    upload();
    children->gameAborted(20, score(0, 10));
    children->accumulateNonplayingTime(10);
    download(R"("playingTime":{"here":30,"others":5},"nonplayingTime":{"here":0,"others":7})");
    EXPECT_EQ(child()->user.totalPlayingTime(), 55);
    EXPECT_EQ(child()->user.totalNonplayingTime(), 17);

    download(R"("playingTime":{"here":0,"others":55})"); // all of it came from another installation, as it seems
    EXPECT_EQ(child()->user.totalPlayingTime(), 55);
}

TEST_F(Sync, ChildrenThatTheServerLeavesOutStayHidden)
{
    signIn();
    children->updateUsersInfo(json(R"([{"userId":"a"},{"userId":"b"}])"));
    children->updateUsersInfo(json(R"([{"userId":"b"}])"));
    restart();
    EXPECT_EQ(children->currentUserId, id);
    EXPECT_EQ(std::tie(children->numLocalUsers, children->numSyncUsers, children->numHiddenUsers), std::tuple(1, 1, 1));

    AccountManagerCC::getInstance()->setRemoteAccessInfo("a", "school", "teacher");
    children->updateUsersInfo(json(R"([{"userId":"a"},{"userId":"b"},{"userId":"c"}])"));
    restart();
    EXPECT_EQ(children->currentUserId, "a");
    EXPECT_THAT(children->getUserInfoList(), ElementsAre(child()));
    EXPECT_FALSE(children->findUserInfo("c"));
}

TEST_F(Sync, SigningOffKeepsWhatTheServerLacksAndTheNextDownloadSparesIt)
{
    upload();
    signIn();
    children->updateUsersInfo(json(R"([{"userId":")" + id + R"("},{"userId":"sibling"}])"));
    play("Counting", 1, 4);
    AccountManagerCC::getInstance()->signOff(false, true);
    restart();
    EXPECT_TRUE(children->userIds.empty());
    EXPECT_FALSE(files->exists(getUserInfoPath("sibling")));

    signIn();
    download(R"("numStars":{"here":0,"others":0})");
    EXPECT_EQ(child()->user.numStars, 4);
    EXPECT_EQ(upload()[0]["numStars"], 4);
}

TEST_F(Sync, NonsenseFromTheServerChangesNothing)
{
    meet("A.M.1");
    play("Counting", 1, 4);
    upload();
    signIn();
    download(R"("monsterInfo":{"A.M.1":{"isCaptured":true}})");
    ValueMap before = readValueMap(getUserInfoPath(id));

    children->updateUsersInfo(json(R"({"userId":"x"})"));
    download(R"("name":{"a":1},"birthYear":"soon","numStars":{"here":[1]},"monsterInfo":7,"dailyInfo":[1],
        "freechoiceInfo":{"freechoiceStatus":{"Counting":"x"}},"dailyV2Info":"x","practiceAIInfo":{"basic":3}},
        3,[],{"userId":5},{"userId":"newuser"},{"userId":"../x"},{"name":"nobody")");
    EXPECT_THAT(children->userIds, ElementsAre(id));
    EXPECT_TRUE(readValueMap(getUserInfoPath(id)) == before);
}

TEST_F(Sync, GameStatisticsAddTheGamesOfOtherDevices)
{
    play("Counting", 1, 1);
    UserExtRawInfoCC& ext = child()->ext;
    UserInfoCC::mergeExtInfo(ext, json(R"({"lastUpdateDate":"then","gameHistoryCount":{"countInDay":{"others":4}},
        "gameHistory":[{"installId":")" +
                                       ext.gameHistory[0].installId + R"(","logNum":1,"gameName":"again"},
                       {"installId":"other","logNum":1,"gameName":"Sudoku","timestamp":"2024-01-02"}]})"));
    ASSERT_EQ(ext.gameHistory.size(), 2u);
    EXPECT_EQ(ext.gameHistory[0].gameName, "Sudoku");
    EXPECT_EQ(std::tie(ext.lastUpdateDate, ext.countInDay, ext.countInDayOthers, ext.didFirstDownload),
              std::tuple("then", 1, 4, false));
}
