#include "app/game_manager_cc.h"
#include "tables/monster_collection_cc.h"
#include "tables/practice_collection_cc.h"
#include "tests/users/children.h"
#include "users/earlier/user_raw_helper_cc.h"

using testing::ElementsAre;
using testing::HasSubstr;

// --- The list

TEST_F(Children, NamesAndIdsAreRegisteredOnce)
{
    UserInfoCC* first = child();
    EXPECT_EQ(children->createDefaultUser(), 2);
    EXPECT_EQ(children->currentUserId, "newuser");
    EXPECT_FALSE(children->saveCurrentUserInfo(true));
    EXPECT_EQ(children->registerUser(child(), true, true), 1);
    EXPECT_EQ(children->registerUser(first, true, true), 1);

    children->setHiddenLocalUser(true);
    EXPECT_EQ(children->createDefaultUser(), 0);
    EXPECT_EQ(children->numHiddenUsers, 1);
    EXPECT_THAT(children->getUserInfoList(), ElementsAre(child()));
}

TEST_F(Children, TheNewChildIsDroppedUnlessItWasRegistered)
{
    children->setHiddenLocalUser(true);
    UserInfoCC *ann = addChild("Ann"), *ben = addChild("Ben");
    for (int time = 0; time < 2; ++time) children->chooseNewUser();
    children->removeNewUser();
    EXPECT_EQ(child(), ben) << "another would play in his place";
    children->chooseNewUser();
    children->removeUser(ben->id);
    children->removeNewUser();
    EXPECT_EQ(child(), ann);

    children->chooseNewUser();
    child()->setUserId("from-the-server");
    ASSERT_EQ(children->registerUser(child(), true, false), 0);
    children->removeNewUser();
    EXPECT_EQ(children->currentUserId, "from-the-server");
}

TEST_F(Children, AfterARemovalThePendingChildBecomesCurrentAndTheFilesStay)
{
    std::string moved = addChild("Ann")->id;
    play("Counting", 1, 7);
    upload();
    children->pendingCurrentUserId = moved;
    children->removeUser(moved);
    ASSERT_TRUE(child());
    EXPECT_NE(children->currentUserId, moved);

    signIn();
    children->updateUsersInfo(json(R"([{"userId":")" + moved + R"("}])"));
    EXPECT_EQ(children->currentUserId, moved);
    EXPECT_EQ(children->pendingCurrentUserId, "");
    EXPECT_EQ(child()->user.numStars, 7);
    restart();
    EXPECT_EQ(children->currentUserId, moved);
}

TEST_F(Children, TheLimit)
{
    EXPECT_EQ(children->checkUserLimit(false, true), 1); // one without an account
    signIn();
    AccountManagerCC::getInstance()->maxUserCount = 2;
    EXPECT_EQ(children->checkUserLimit(true, true), 0);

    children->updateUsersInfo(json(R"([{"userId":"a"},{"userId":"b"}])"));
    EXPECT_EQ(children->checkUserLimit(false, true), 0);
    EXPECT_EQ(children->checkUserLimit(true, false), 2);
    EXPECT_THAT(AlertView::getAlerts().back().texts.message, HasSubstr("up to 2 "));

    addChild("Ann");
    EXPECT_EQ(children->checkUserLimit(false, false), 1);
    EXPECT_THAT(AlertView::getAlerts().back().texts.message, HasSubstr("up to 4 "));
}

TEST_F(Children, AChildLostByTheOldVersionIsRecovered)
{
    std::string lost = addChild("Ann")->id, removed = addChild("Ben")->id;
    children->removeUser(lost);
    children->removeUser(removed);
    writeValueMap({{"userId", Value("somebody else")}}, getUserExtInfoPath(lost));
    EXPECT_TRUE(children->recoverUsers_1_2_0());
    EXPECT_TRUE(children->findUserInfo(lost));
    EXPECT_FALSE(children->findUserInfo(removed));
    EXPECT_EQ(readValueMap(getUserExtInfoPath(lost))["userId"].asString(), lost);
}

TEST_F(Children, WithoutAChildNothingIsBooked)
{
    children->removeAllUsers();
    play("Counting", 1, 3);
    meet("A.M.1");
    children->setLeftHanded(true);
    EXPECT_EQ(children->missionProgressed("2"), 0);
    EXPECT_EQ(children->getScreenName(), "");
    EXPECT_FALSE(children->isMonsterPresented("A.M.1"));
    EXPECT_TRUE(children->getJsonAllUserData(1).isNull());
}

TEST_F(Children, ScreenNames)
{
    for (auto [name, shown] :
         {std::pair{"{{Ann}}", "{Ann}"}, {"abcdefghijklmno", "abcdefghijklmn"}, {"一二三四五", "一二三四五"}}) {
        child()->user.name = name;
        EXPECT_EQ(children->getScreenName(), shown);
    }
    child()->user.name = "Your Name";
    setLanguage("ko");
    EXPECT_EQ(children->getScreenName(), LanguageManager::getInstance()->defaultUserLocalName());
}

TEST_F(Children, TimeGapsCountLocalDays)
{
    EXPECT_EQ(children->localizedTimeGap(""), "");
    EXPECT_EQ(children->localizedTimeGap("2023-12-31 23:00:00"), "1d ago");
    setTimeZone("KST-9");
    EXPECT_EQ(children->localizedTimeGap("2023-12-31 23:00:00"), "Today");
}

// --- Games

TEST_F(Children, GamesAreListedUnlessTheyAreQuizzes)
{
    child()->ext.gameHistory.push_back({"another device", 40, "Counting", 1, "2023-12-31 10:00:00", 1, 10, false});
    play("Counting", 1, 5);
    play("MonsterQuiz", 1, 1, GameModeEnum::monsterCollection);
    play("Sudoku", 1, 0, GameModeEnum::brainPower);
    setTime(1);
    play("Counting", 1, 4);
    children->gameAborted(5, score(0, 10));

    EXPECT_EQ(child()->user.numStars, 10);
    EXPECT_EQ(child()->user.playingTime, 125);
    EXPECT_EQ(children->getNextHistoryNo(), 3);
    auto rows = children->getGameHistory(child());
    ASSERT_EQ(rows.size(), 2u);
    EXPECT_EQ(std::tie(rows[0].timestamp, rows[0].numTotal, rows[0].numSolved),
              std::tuple("2024-01-01 11:00:00", 2, 1));

    setTime(0); // the other device's game is exactly a day old
    EXPECT_EQ(children->getNumProblemSolvedInDay(child(), 1), 2);
    EXPECT_EQ(children->getNumProblemSolvedInDay(child(), 7), 3);
    child()->user.isSync = true, child()->user.accountId = "family", child()->ext.countInWeekOthers = 10;
    EXPECT_EQ(children->getNumProblemSolvedInDay(child(), 7), 12);
}

TEST_F(Children, FreeChoiceLevels)
{
    int levels = GameManagerCC::shared()->getGameInfo("Counting")->totalLevels;
    play("Counting", 3, 1);
    play("Counting", 1, 1);
    play("Counting", 2, 1, GameModeEnum::mission);
    play("Unknown", 7, 1);
    EXPECT_EQ(children->getClearFlag("Counting"), "101" + std::string(size_t(levels - 3), '0'));
    EXPECT_EQ(children->getFreechoiceLastLevel("Counting"), 1);
    EXPECT_EQ(children->getFreechoiceMaxLevel("Counting"), 3);
    EXPECT_FALSE(children->isFreechoiceCleared("Counting", 0));
    EXPECT_EQ(children->getClearFlag("Unknown"), "");
    EXPECT_EQ(children->getFreechoiceMaxLevel("Unknown"), 7);
}

TEST_F(Children, ChallengesKeepTheBestTrophyAndGoRound)
{
    child()->user.dailyInfo.dailyLevel = 2;
    auto& units = PracticeCollectionCC::collection()->getCourse(2)->units;
    std::string first = children->getCurrentPracticeId();
    children->challengeCompleted(first, 3, 10, 9);
    children->challengeCompleted(first, 1, 10, 4);
    auto unit = children->getPracticeUnitData(first);
    EXPECT_EQ(std::tie(unit.numTrophy, unit.numTry, unit.numSolved), std::tuple(3, 2, 4));
    EXPECT_EQ(children->getChallengeDay(), 0);
    EXPECT_EQ(children->challengeLabProgressInfo(child())["completed"].asInt(), 1);
    EXPECT_EQ(children->challengeLibraryProgressInfo(child())["completed"].asInt(), 3);
    EXPECT_EQ(children->getChallengePace(), 0);

    for (size_t day = 0; day < units.size(); ++day) {
        EXPECT_EQ(children->getCurrentPracticeId(), units[day].id);
        setTime(double(day));
        children->challengeCompleted(units[day].id, 2, 10, 6, true);
    }
    children->challengeProgressReset();
    EXPECT_EQ(children->getCurrentPracticeId(), first);
    EXPECT_EQ(child()->user.practiceInfo.challengeUnitIndex, 1);
    EXPECT_EQ(children->challengeLabProgressInfo(child())["percentage"].asFloat(), 1);
    EXPECT_EQ(children->recentCompletedChallenges(child()).size(), 3u);
    EXPECT_EQ(children->getChallengePace(), 3);
    setTime(24 * 14);
    EXPECT_EQ(children->getChallengeFinishedWithinWeekNum(), 0);
}

TEST_F(Children, MissionsEarnKeysAndAtMostFourMedals)
{
    children->openNewMission("2");
    EXPECT_EQ(children->missionProgressed(""), 1);
    EXPECT_EQ(children->missionProgressed("2"), 2);
    EXPECT_FALSE(children->isClearedMission("2"));
    child()->user.missionInfo.missionStatus["2"].numClearOthers = 6;
    children->missionCompleted("2");
    EXPECT_EQ(children->getMissionProgress("2"), 0);
    EXPECT_EQ(children->numClearedMission("2"), 7);
    EXPECT_EQ(children->getMissionMedalCount(), 4);
    EXPECT_EQ(child()->user.totalKeys(), 1);
}

TEST_F(Children, AMonsterKeepsTheDateOfItsFirstCapture)
{
    child()->user.dailyInfo.dailyLevel = 1;
    meet("A.M.1", false);
    EXPECT_TRUE(children->isMonsterPresented("A.M.1"));
    EXPECT_FALSE(children->isMonsterCaptured("A.M.1"));
    for (bool caught : {true, false, true}) {
        setTime(child()->user.monsterInfo["A.M.1"].totalSuccess() + 1);
        meet("A.M.1", caught);
    }
    meet("T.M.0");
    EXPECT_EQ(children->getMonsterCaptureDate("A.M.1"), "2024-01-01 11:00:00");
    EXPECT_EQ(children->monsterProgressInfo(child())["captured"].asInt(), 1);

    auto history = children->monsterHistory(child());
    ASSERT_EQ(int(history.size()), children->monsterProgressInfo(child())["total"].asInt());
    EXPECT_EQ(history[0].second["numTotal"].asInt(), 4);
    EXPECT_EQ(history[0].second["lastTry"].asString(), "Today");
    EXPECT_EQ(history[1].second["lastTry"].asString(), "-");
    EXPECT_EQ(children->recentCapturedMonsters(child()).at(0).monsterId, "A.M.1");
}

TEST_F(Children, AMonsterIsFoundUnderItsOldId)
{
    auto* monster = MonsterCollectionCC::sharedCollection()->getFirstMonsterInformationCC("A.M.2");
    std::string before = std::exchange(monster->linkedIds, "older, old");
    child()->user.monsterInfo["old"].numFail = 2;
    EXPECT_TRUE(children->isMonsterPresented("A.M.2"));
    meet("A.M.2");
    monster->linkedIds = before;
    EXPECT_EQ(child()->user.monsterInfo["A.M.2"].numFail, 2);
    EXPECT_TRUE(child()->user.monsterInfo["old"].isCaptured);
}

TEST(UserRawHelper, BlockCodes)
{
    for (auto [route, column, row, letter] : {std::tuple{1, 7, 3, 'G'},
                                              {2, 0, 0, 'A'},
                                              {0, 4, 2, 'H'},
                                              {0, 5, 0, 'B'},
                                              {0, -1, 0, 'B'},
                                              {0, 0, 3, 'B'},
                                              {3, 0, 0, 'B'}})
        EXPECT_EQ(UserRawHelperCC::blockCode(DailyMapRouteTypeEnum(route), column, row), letter);
}
