#include "daily/daily_v2_manager.h"

#include "daily/daily_collection.h"
#include "rewards/monster_status.h"
#include "tests/app/all_games.h"
#include "tests/users/children.h"

using ItemStatus = DailyV2Manager::ItemStatus;
using testing::StartsWith;

class DailyPlan : public Children
{
protected:
    static DailyV2Manager* plan() { return DailyV2Manager::getInstance(); }

    // Locked, Open, Captured or Missed; the first missed one in lower case.
    static std::string describe(int level)
    {
        std::string units;
        for (auto& unit : plan()->getUnitV(level)) units += unit.isFirstMissed ? 'm' : "LOCM"[int(unit.status)];
        return units;
    }
    void enter(int level, int index) { plan()->prepareToMoveUnitMap(level, plan()->getUnitV(level).at(size_t(index))); }
    void finish(int level, int index, bool caught = true)
    {
        enter(level, index);
        meet(plan()->currentUnit.monsterId, caught);
        plan()->setMonsterResult(plan()->currentUnit.monsterId, caught);
        plan()->itemCleared();
        plan()->unitCleared(caught);
    }
    static std::vector<DailyV2Manager::Item> getStops() { return plan()->getItemV(plan()->currentUnit.unitId); }

    AllGames games;
};

TEST_F(DailyPlan, UnitsOpenOneAfterTheOtherUntilTheLevelIsDone)
{
    ASSERT_TRUE(plan()->setLevel(2));
    EXPECT_THAT(describe(1), StartsWith("OLL"));
    EXPECT_THAT(describe(2), StartsWith("LOL"));
    finish(2, 0);
    EXPECT_EQ(plan()->dailyLevelForTutorial(), 2);
    finish(2, 1, false);
    finish(2, 3);
    EXPECT_THAT(describe(-1), StartsWith("CMOCL"));

    int units = int(describe(2).size());
    for (int unit = 2; unit < units; ++unit) finish(2, unit);
    EXPECT_THAT(describe(2), StartsWith("CmCC"));
    EXPECT_FALSE(plan()->haveToLevelUp());
    EXPECT_EQ(plan()->getProgressPerLevel(2).percent, (units - 1) * 100 / units);
    finish(2, 1);
    EXPECT_TRUE(plan()->haveToLevelUp());
    EXPECT_FALSE(plan()->setLevel(9));
}

TEST_F(DailyPlan, AChildThatWasSetBackToACompleteLevelStaysThereAndLaterClimbsPastIt)
{
    for (int level : {1, 2})
        for (int unit = 1, units = int(describe(level).size()); unit < units; ++unit)
            finish(level, unit, level == 2 || unit != 3);
    plan()->setLevel(2);
    restart();
    EXPECT_FALSE(plan()->haveToLevelUp());

    plan()->setLevel(1);
    setTime(-24); // as tablets' clocks do
    finish(1, 3);
    restart();
    plan()->setLevel(1);
    EXPECT_TRUE(plan()->haveToLevelUp());
    EXPECT_EQ(plan()->levelUp(), 3);
}

TEST_F(DailyPlan, ALevelIsNewerThanTheOneItReplacesWhateverTheTabletsDate)
{
    std::string last;
    for (double hoursLater : {0., 700., -7000., 1.}) {
        setTime(hoursLater);
        plan()->setLevel(child()->user.dailyInfo.dailyLevel % 2 + 1);
        EXPECT_GT(child()->user.dailyInfo.lastTimestamp, last) << hoursLater;
        last = child()->user.dailyInfo.lastTimestamp;
    }
}

TEST_F(DailyPlan, ALaterLevelPointsToItsOwnMissedMonsterNotToTheTutorials)
{
    finish(1, 0, false);
    int units = int(describe(2).size());
    for (int unit = 1; unit < units; ++unit) finish(2, unit, unit != 3);
    EXPECT_THAT(describe(2), StartsWith("MCCmC"));

    enter(2, 3);
    EXPECT_EQ(plan()->progressText, "{" + std::to_string(units - 2) + "}/" + std::to_string(units - 1));
}

TEST_F(DailyPlan, StopsAreClearedInTurnAndAReplayIsShorter)
{
    enter(1, 1);
    plan()->itemCleared();
    plan()->itemCleared();
    restart();
    auto stops = getStops();
    EXPECT_EQ(stops[1].status, ItemStatus::Cleared);
    EXPECT_EQ(stops[2].status, ItemStatus::Active);
    EXPECT_EQ(stops.back().status, ItemStatus::Inactive);
    EXPECT_TRUE(stops.back().isMonsterUncaught);
    EXPECT_EQ(child()->plan.unitRawM.at("A.M.1").label, "A1");

    for (size_t i = 2; i < stops.size() + 3; ++i) plan()->itemCleared();
    EXPECT_EQ(getStops().back().status, ItemStatus::Active);

    finish(1, 1, false);
    EXPECT_EQ(child()->plan.unitRawM.at("A.M.1").path, 1);
    finish(1, 1);
    EXPECT_EQ(child()->plan.unitRawM.at("A.M.1").path, 2);
    size_t replayed = 0;
    for (auto& step : DailyCollection::collection()->getDailyUnit(0, 1).steps)
        replayed += size_t(std::ranges::count(step.items, true, &DailyItem::flagA));
    EXPECT_EQ(getStops().size(), replayed + 1);
    EXPECT_EQ(getStops()[0].status, ItemStatus::Active);
    EXPECT_TRUE(getStops().back().isMonsterCaught);
}

TEST_F(DailyPlan, TheTutorialBeginsWithItsMissionAndLongUnitsHaveTwoPresents)
{
    enter(1, 0);
    EXPECT_EQ(getStops()[0].gameName, "Counting");
    for (int level = 1; level <= 8; ++level) {
        enter(level, 1);
        size_t count = getStops().size() - 1;
        EXPECT_EQ(std::ranges::count(getStops(), true, &DailyV2Manager::Item::isSpecial),
                  count >= 10 && count <= 15 ? 2 : 0);
    }
}

TEST_F(DailyPlan, NothingGoesToAnotherChild)
{
    std::string first = child()->id;
    finish(1, 1);
    plan()->setMonsterResult("M.M.1", false);
    int costume = plan()->getNewCostume();
    EXPECT_EQ(std::tie(plan()->monsterResult, plan()->monsterResultId), std::tuple(1, "A.M.1"));

    children->chooseNewUser();
    EXPECT_EQ(plan()->monsterResult, 0);
    EXPECT_EQ(plan()->getCurrentCostume(), 0);
    EXPECT_EQ(DailyV2Manager::maskToVector(DailyV2Manager::getInstance(first)->getCostumeFlag()), std::vector{costume});
}

TEST_F(DailyPlan, AFullCollectionDrawsNothing)
{
    for (int draws = 0; draws < 3000 && !plan()->isVehicleCollectCompleted(); ++draws) plan()->getNewVehicle();
    EXPECT_EQ(plan()->getVehicleFlag(), std::string(37, '1'));
    int last = plan()->getCurrentVehicle();
    for (int i = 0; i < 5; ++i) EXPECT_EQ(plan()->getNewVehicle(), last);
}

TEST_F(DailyPlan, AGameThatNeverEndsTwiceIsNoticed)
{
    plan()->saveCurrentDailyGame("Counting", 2);
    EXPECT_FALSE(plan()->hasContinuousCrashInDailyStep("Counting", 2));
    KeyValueStore::getInstance()->reload();
    plan()->saveCurrentDailyGame("Counting", 2);
    EXPECT_TRUE(plan()->hasContinuousCrashInDailyStep("Counting", 2));
    EXPECT_FALSE(plan()->hasContinuousCrashInDailyStep("Counting", 1));
    plan()->resetCurrentDailyGame();
    EXPECT_FALSE(plan()->hasContinuousCrashInDailyStep("Counting", 2));
}

TEST_F(DailyPlan, CaptureDatesAreLocal)
{
    DailyV2Manager::Unit unit;
    unit.dateCaptured = "2020-01-31 23:30:00";
    EXPECT_EQ(plan()->getUnitDateCapturedLocal(unit), "31-01-2020");
    setLanguage("ko");
    setTimeZone("KST-9");
    EXPECT_EQ(plan()->getUnitDateCapturedLocal(unit), "2020-02-01");
}

TEST_F(DailyPlan, TheCollectionKnowsTheNewestCapture)
{
    EXPECT_EQ(Monster::MonsterStatusList::build().newestGroup, -1);
    meet("M.M.1");
    setTime(1);
    finish(3, 0);
    setTime(2);
    meet("A.M.1", false);
    auto list = Monster::MonsterStatusList::build();
    EXPECT_EQ(std::tie(list.newestGroup, list.newestId), std::tuple(3, "T.M.0"));
    EXPECT_TRUE(std::ranges::find(list.monsters, "A.M.1", &Monster::MonsterStatus::monsterId)->notCaptured);
    EXPECT_EQ(std::ranges::find(list.monsters, "M.M.1", &Monster::MonsterStatus::monsterId)->group, 0);
}
