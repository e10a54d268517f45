#include "rewards/missions/mission_scene.h"

#include "rewards/mission_collection_cc.h"
#include "rewards/missions/mission_game_item_cc.h"
#include "rewards/missions/mission_map.h"
#include "rewards/missions/mission_medal_view.h"
#include "rewards/missions/tally_tab.h"
#include "tests/app/all_games.h"
#include "tests/rewards/running_game.h"
#include "tools/play/finger.h"
#include "ui/text/digit_row.h"

using Stone = MissionGameItemCC;

// Two missions of four stages; the test reports how their games go.
class MissionSceneTest : public RunningGame, protected StandInGames
{
protected:
    static constexpr char kTable[] = "2,,0,,,pond,counting,2\n2,,0,,,pond,M.M.2,-1\n2,,0,,,pond,counting,3\n"
                                     "2,,0,,,pond,M.M.1,-1\n"
                                     "3,,1,,,pond,counting,1\n3,,1,,,pond,counting,1\n3,,1,,,pond,counting,1\n"
                                     "3,,1,,,pond,counting,1\n";

    void SetUp() override
    {
        driver->goHome();
        addAppGame("MonsterQuiz");
        games->reset();
    }
    void TearDown() override { MissionCollectionCC::sharedCollection()->loadMissionCollectionFromCSV(); }

    void show(const std::string& table = kTable)
    {
        std::string file = Files::getInstance()->getWritablePath() + "missions.csv";
        Files::getInstance()->writeString(table, file);
        MissionCollectionCC::sharedCollection()->loadMissionCollectionFromCSV(file);
        app()->replaceScene(MissionScene::createScene);
        driver->wait(5);
    }
    void startAt(const std::string& mission, int progress)
    {
        records->openNewMission(mission);
        records->setMissionProgress(progress, mission);
        show();
    }
    // Until the map is back
    void play(int stage, bool well = true)
    {
        driver->tap("#stage" + std::to_string(stage));
        driver->wait(2);
        ASSERT_TRUE(app()->isInGame);
        responder()->onStartNewGame();
        responder()->onBeginWithTotalProblems(1);
        solve(well ? 0 : 1);
        responder()->onGameComplete();
        driver->wait(1);
        driver->tap("#done");
        driver->wait(1);
    }

    MissionMap* getMap() { return static_cast<MissionMap*>(driver->see("#map")); }
    std::vector<Stone::Status> getStones()
    {
        std::vector<Stone::Status> stones;
        for (auto* stone : Finger::findAll<Stone>(getMap())) stones.push_back(stone->getStatus());
        return stones;
    }
    std::string getKeysInBar() { return static_cast<DigitRow*>(driver->see("#keys"))->getString(); }
    float getMedalShare() { return static_cast<MissionMedalView*>(driver->see("#progress"))->getProgress(); }

    UserManagerCC* records = UserManagerCC::getInstance();
};

TEST_F(MissionSceneTest, FromTheFirstStoneToTheKeyAndTheNextMission)
{
    show();
    EXPECT_EQ(getStones(), (std::vector{Stone::current, Stone::monsterHidden, Stone::locked, Stone::monsterHidden}))
        << "a new child gets the first";
    driver->tap("#stage2");
    EXPECT_FALSE(app()->isInGame);
    driver->tap("#tab");
    driver->see("#list");
    driver->tap("#tab");
    driver->gone("#list");
    driver->wait(2);
    EXPECT_EQ(records->currentMissionId(), "") << "a look overrules what was played on another device";

    play(1);
    EXPECT_EQ(records->currentMissionId(), "2");
    driver->wait(4);
    EXPECT_EQ(getStones(), (std::vector{Stone::cleared, Stone::monsterCurrent, Stone::locked, Stone::monsterHidden}));
    EXPECT_EQ(getMedalShare(), 0.25f);

    play(2);
    driver->see("#jar");
    driver->wait(7);
    EXPECT_TRUE(records->isMonsterCaptured("M.M.2"));
    play(3);
    driver->wait(4);
    play(4, false);
    driver->see("#key");
    EXPECT_FALSE(records->isMonsterCaptured("M.M.1")) << "the key is paid all the same";
    EXPECT_EQ(getKeysInBar(), "0");
    driver->gone("#key");
    EXPECT_EQ(getKeysInBar(), "1");
    driver->see("#medal1");

    driver->wait(5);
    EXPECT_EQ(records->currentMissionId(), "3");
    EXPECT_EQ(getStones(), (std::vector{Stone::current, Stone::locked, Stone::locked, Stone::locked}));
    EXPECT_EQ(records->getMissionProgress("2"), 0);
    EXPECT_EQ(Finger::findAll<TallyTab>(driver->see("#MissionScene")).size(), 1u);
}

TEST_F(MissionSceneTest, AFleeingMonsterLocksTheMapUntilTheMarkerHasArrived)
{
    startAt("2", 1);
    play(2, false);
    driver->tap("#stage2");
    driver->tap("#tab");
    driver->wait(1);
    EXPECT_FALSE(app()->isInGame) << "its quiz would count twice";
    EXPECT_FALSE(getMap()->isTouchEnabled());

    driver->wait(5);
    EXPECT_EQ(getStones(), (std::vector{Stone::cleared, Stone::monsterDone, Stone::current, Stone::monsterHidden}));
    EXPECT_TRUE(getMap()->isTouchEnabled());
    driver->tap("#tab");
    driver->see("#list");
}

TEST_F(MissionSceneTest, AGameThatIsQuitMovesNothing)
{
    startAt("3", 2);
    Vec2 marker = driver->see("#marker")->getPosition();
    driver->tap("#stage3");
    driver->wait(2);
    app()->handleGameQuit();
    driver->wait(3);
    EXPECT_EQ(driver->see("#marker")->getPosition(), marker);
    EXPECT_EQ(getStones(), (std::vector{Stone::cleared, Stone::cleared, Stone::current, Stone::locked}));
    driver->see("#hand");
}

TEST_F(MissionSceneTest, TheLastMissionEndsOnTheListAndPaysOnce)
{
    startAt("3", 4);
    driver->wait(6);
    driver->see("#list");
    EXPECT_EQ(records->numClearedMission("3"), 1);
    driver->tap("#tab");
    driver->wait(4);
    EXPECT_EQ(getStones().front(), Stone::current);
    EXPECT_EQ(getKeysInBar(), "1");
}

TEST_F(MissionSceneTest, OnlyTheFirstOfTwoRowsOpensAndItsWaitingKeyIsPaid)
{
    records->setMissionProgress(4, "3");
    startAt("2", 0);
    driver->tap("#mapTitle");
    driver->tap("#mapTitle");
    driver->see("#list");
    Vec2 other = driver->getPointOf("#mission2");
    driver->tap("#mission3");
    driver->tap(other);
    driver->see("#key");
    driver->wait(6);
    EXPECT_EQ(records->currentMissionId(), "3");
    EXPECT_EQ(records->numClearedMission("3"), 1);
}

TEST_F(MissionSceneTest, ProgressHoldsAfterARestartUnlessTheMissionHasShrunk)
{
    startAt("3", 0);
    play(1);
    driver->pressBack();
    driver->gone("#MissionScene");
    records->restore();
    driver->wait(1);
    show();
    EXPECT_EQ(getStones(), (std::vector{Stone::cleared, Stone::current, Stone::locked, Stone::locked}));

    startAt("3", 7);
    EXPECT_EQ(getStones().front(), Stone::current);
    EXPECT_EQ(records->numClearedMission("3"), 0);
}

TEST_F(MissionSceneTest, TheMapStaysOnItsTitle)
{
    startAt("3", 0);
    getMap()->jumpToTop();
    float top = getMap()->getInnerContainerPosition().y;
    driver->press({300, 1000});
    for (float y : {800, 500, 200}) driver->moveTo({300, y});
    driver->wait(0.1f);
    EXPECT_NEAR(getMap()->getInnerContainerPosition().y, top - 20, 1);
}

TEST_F(MissionSceneTest, WithoutMissionsThereIsStillAWayBack)
{
    show("");
    driver->see("#MissionScene");
    driver->tap("#back");
    driver->gone("#MissionScene");
}

TEST_F(MissionSceneTest, AMapFromTheListOpensWhereItsMarkerIsGoing)
{
    records->setMissionProgress(1, "3");
    startAt("2", 0);
    driver->tap("#tab");
    driver->see("#list");
    driver->tap("#mission3");
    driver->wait(4);
    float opened = getMap()->getInnerContainerPosition().y;
    getMap()->jumpToMarker();
    EXPECT_NEAR(opened, getMap()->getInnerContainerPosition().y, 1);
}
