#include "app/game_manager_cc.h"
#include "daily/daily_collection.h"
#include "daily/island_layout.h"
#include "daily/level_map.h"
#include "daily/shortcuts.h"
#include "daily/tile.h"
#include "foundation/localization_manager.h"
#include "gamekit/halvo_game_info_manager.h"
#include "parents/lock_screen_timer.h"
#include "tests/rewards/running_game.h"
#include "tools/play/finger.h"
#include "tools/play/solver.h"

using namespace Daily;

class DailyMaps : public RunningGame
{
protected:
    void SetUp() override
    {
        driver->goHome();
        // Other tests have read sheets of their own.
        HalvoGameCommon::HalvoGameInfoManager::getInstance()->loadGameVariants();
        GameManagerCC::shared()->reset();
        DailyCollection::collection()->reload();
        plan()->setLevel(1);
    }

    void showLevel()
    {
        app()->replaceScene([] { return LevelMap::createScene(0); });
        driver->wait(2);
    }
    void enter(const std::string& unit)
    {
        showLevel();
        driver->tap("#" + unit);
        driver->wait(2);
    }
    void meet(int index, bool captured)
    {
        plan()->prepareToMoveUnitMap(1, plan()->getUnitV(1).at(size_t(index)));
        endUnitUnplayed(captured);
        plan()->monsterResult = 0;
    }
    void clearGames()
    {
        for (size_t i = plan()->getItemV(plan()->currentUnit.unitId).size(); i > 1; --i) plan()->itemCleared();
        plan()->takeGift();
    }
    // Until the unit map is back
    void playStop(bool well = true)
    {
        Node* hand = driver->see("#hand"); // points beside the stop's middle, which a vehicle may hide
        driver->tap(hand->getParent()->convertToWorldSpace(hand->getPosition()));
        driver->wait(2);
        ASSERT_TRUE(app()->isInGame);
        Solver& solver = driver->getSolver();
        for (int misses = well ? 0 : 3; misses > 0; --misses) ASSERT_TRUE(solver.solveWrong());
        well ? solver.solveAll() : solver.finish();
        driver->see("#done", 20);
        driver->wait(1);
        driver->tap("#done");
        driver->wait(1);
    }
    void confirm(const std::string& textKey)
    {
        driver->see(getAppText(textKey));
        driver->see("#ok");
        driver->wait(0.5f);
        driver->tap("#ok");
    }
    std::string getUnitUnderHand()
    {
        Node* hand = driver->see("#hand");
        for (Tile* tile : Finger::findAll<Tile>(hand->getParent()))
            if (tile->convertToWorldSpace({30, 50}) == hand->getPosition())
                return DailyV2Manager::getUnitLabel(tile->getUnit());
        return "";
    }

    static DailyV2Manager* plan() { return DailyV2Manager::getInstance(); }
    static int getLevel() { return UserManagerCC::getInstance()->getCurrentUserInfo()->user.dailyInfo.dailyLevel; }
};

TEST_F(DailyMaps, TheTutorialGivesACostumeAVehicleAndAMonsterAndOpensTheFirstUnit)
{
    enter("A0");
    int gameStops = int(plan()->getItemV(plan()->currentUnit.unitId).size()) - 1;
    for (int stop = 1; stop <= gameStops; ++stop) {
        EXPECT_EQ(plan()->getCurrentCostume() > 0, stop > 4) << stop;
        EXPECT_EQ(plan()->getCurrentVehicle() > 0, stop > 8) << stop;
        playStop();
        if (stop == 4) confirm("adventure_tally_get_cloth_desc1");
        if (stop == 8) confirm("adventure_tally_get_item_desc1");
    }
    driver->see("#hand");
    playStop();
    confirm("adventure_new_monster_title");
    driver->see("#A1");
    EXPECT_EQ(getUnitUnderHand(), "A1");
    EXPECT_EQ(plan()->progressText, "{1}/11");
}

TEST_F(DailyMaps, CatchingTheMonsterThatGotAwayEndsTheLevelWhateverIsPressed)
{
    for (int index = 0; index < 10; ++index) meet(index, true);
    plan()->prepareToMoveUnitMap(1, plan()->getUnitV(1).at(10));
    clearGames();
    enter("A10");
    playStop(false);
    confirm("adventure_monster_hide_title");
    driver->see("#A1");
    EXPECT_EQ(getUnitUnderHand(), "A10");

    driver->tap("#A10");
    driver->wait(2);
    size_t stops = plan()->getItemV(plan()->currentUnit.unitId).size();
    EXPECT_LE(stops, 6u);
    for (; stops > 0; --stops) playStop();
    confirm("adventure_new_monster_title");

    driver->see("#A1");
    driver->wait(2.2f);
    driver->pressBack();
    driver->tap("#A1");
    EXPECT_EQ(getLevel(), 1);
    confirm("[daily]level_up_title");
    driver->gone("#A1");
    EXPECT_EQ(getUnitUnderHand(), "B1");
    EXPECT_EQ(UserInfoCC(UserManagerCC::getInstance()->currentUserId).user.dailyInfo.dailyLevel, 2);
}

TEST_F(DailyMaps, AMonsterCaughtOftenAsksFirstAndThenGivesARandomPrize)
{
    for (int i = 0; i < 3; ++i) meet(0, true);
    clearGames();
    enter("A0");
    driver->tap("#cancel");
    driver->gone("#notification");
    EXPECT_EQ(getUnitUnderHand(), "A1");
    driver->tap("#A0");
    confirm("adventure_monster_try_again_title");
    driver->wait(2);
    playStop();
    driver->see("#ok");
    EXPECT_TRUE(plan()->getCurrentCostume() > 0 || plan()->getCurrentVehicle() > 0 || driver->see("#prize"));
}

TEST_F(DailyMaps, LockedTilesAndLevelsStayShutAndALowerLevelIsFoundAgain)
{
    plan()->setLevel(2);
    enter("B2");
    driver->tap("#right");
    driver->wait(1);
    EXPECT_EQ(getUnitUnderHand(), "B1");
    driver->tap("#left");
    driver->wait(1);
    driver->gone("#hand", 0);
    showLevel();
    driver->see("#A1");
    driver->tap("#right");
    EXPECT_EQ(getUnitUnderHand(), "B1");
}

TEST_F(DailyMaps, ThePictureOfTheNextGameSwaysWithItsStopForAsLongAsTheChildWaits)
{
    enter("A0");
    Node* picture = driver->see("#stop")->getParent();
    driver->wait(6);
    float lowest = picture->getPosition().y, highest = lowest;
    for (int i = 0; i < 20; ++i) {
        driver->wait(0.1f);
        lowest = std::min(lowest, picture->getPosition().y);
        highest = std::max(highest, picture->getPosition().y);
    }
    EXPECT_GT(highest - lowest, 2);
}

TEST_F(DailyMaps, AGameThatEndedTheAppTwiceIsPassedOver)
{
    plan()->prepareToMoveUnitMap(1, plan()->getUnitV(1).at(0));
    auto first = plan()->getItemV(plan()->currentUnit.unitId).front();
    for (int i = 0; i < 2; ++i) DailyV2Manager::saveCurrentDailyGame(first.gameName, first.level);
    enter("A0");
    driver->wait(6);
    EXPECT_EQ(plan()->getUnit().itemIndex, 1);
    playStop();
    EXPECT_EQ(plan()->getUnit().itemIndex, 2);
}

TEST_F(DailyMaps, ThePathGrowsShorterWhenTheMonsterIsCaughtOnAnotherDeviceMeanwhile)
{
    enter("A0");
    driver->see("#hand");
    driver->tap("#stop");
    driver->wait(2);
    meet(0, true);
    driver->getSolver().solveAll();
    driver->see("#done", 20);
    driver->wait(1);
    driver->tap("#done");
    driver->see("#hand");
    playStop();
    driver->see("#hand");
}

TEST_F(DailyMaps, TheBackKeyCostsNoPrize)
{
    plan()->prepareToMoveUnitMap(1, plan()->getUnitV(1).at(0));
    for (int i = 0; i < 3; ++i) plan()->itemCleared();
    enter("A0");
    playStop();
    driver->pressBack();
    confirm("adventure_tally_get_cloth_desc1");
    EXPECT_GT(plan()->getCurrentCostume(), 0);
}

TEST_F(DailyMaps, ATutorialThatIsSkippedAtAGiftPromisesNone)
{
    plan()->prepareToMoveUnitMap(1, plan()->getUnitV(1).at(0));
    for (int i = 0; i < 3; ++i) plan()->itemCleared();
    enter("A0");
    driver->tap("#skip");
    confirm("adventure_new_monster_title");
    driver->see("#A1");
    EXPECT_FALSE(plan()->takeGift());
}

TEST_F(DailyMaps, ALevelUpThatWasCutOffComesWithTheNextLookAtTheMap)
{
    for (int index = 0; index <= 10; ++index) meet(index, true);
    showLevel();
    confirm("[daily]level_up_title");
    EXPECT_EQ(getLevel(), 2);
}

TEST_F(DailyMaps, AGiftThatABreakCutsOffComesWithTheNextMap)
{
    auto* breaks = LockScreenTimer::getInstance();
    plan()->prepareToMoveUnitMap(1, plan()->getUnitV(1).at(0));
    for (int i = 0; i < 3; ++i) plan()->itemCleared();
    enter("A0");
    breaks->debugLockScreenMode();
    playStop();
    EXPECT_TRUE(LockScreenTimer::checkBreakTime());
    breaks->setOptionType(LockScreenTimer::LockScreenOptionType::off);
    EXPECT_EQ(plan()->getCurrentCostume(), 0);
    enter("A0");
    confirm("adventure_tally_get_cloth_desc1");
    EXPECT_GT(plan()->getCurrentCostume(), 0);
    enter("A0");
    driver->see("#hand");
    driver->gone("#notification", 0);
}

TEST_F(DailyMaps, EveryUnitHasAPlaceOfItsOwnOnItsIsland)
{
    for (int level = 1; level <= DailyV2Manager::getMaxLevel(); ++level) {
        int units = int(plan()->getUnitV(level).size());
        std::set<std::pair<float, float>> places;
        for (Vec2 place : getIslandLayout(level, 0, units - 1)) places.insert({place.x, place.y});
        EXPECT_EQ(int(places.size()), units) << level;
    }
}
