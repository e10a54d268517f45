#include "thinking/thinking_manager.h"

#include "app/game_manager_cc.h"
#include "foundation/localization_manager.h"
#include "gamekit/halvo_game_info_manager.h"
#include "tests/users/children.h"

class Thinking : public Children
{
protected:
    Thinking()
    {
        HalvoGameCommon::HalvoGameInfoManager::getInstance()->loadGameVariants();
        GameManagerCC::shared()->reset();
    }
    static ThinkingManager* thinking() { return ThinkingManager::getInstance(); }
    void think(const std::string& game, int stage, bool cleared = true)
    {
        children->gameStarted(game, stage, GameModeEnum::brainPower);
        thinking()->gameStart(game, stage);
        thinking()->gameComplete(cleared);
    }
};

TEST_F(Thinking, StagesCountUpToTheFirstGap)
{
    child()->user.thinkingInfo.numThinkingGaugeOthers = 1;
    think("Sudoku", 1);
    think("Sudoku", 2, false);
    EXPECT_FALSE(thinking()->gaugeStepReached);
    think("Sudoku", 3);
    EXPECT_TRUE(thinking()->gaugeStepReached);
    think("Counting", 1);
    restart();
    EXPECT_EQ(thinking()->getGameClearFlag("Sudoku"), "101000000000");
    EXPECT_EQ(thinking()->getClearNumForGameType(ThinkingGameType::logic), 1);
    EXPECT_EQ(thinking()->getAllGameCompletedNum(), 3);
    EXPECT_EQ(thinking()->getNumThinkingStars(), 4);
    EXPECT_EQ(thinking()->sessionGamesCompleted, 0);
}

TEST_F(Thinking, AFullGaugePaysOneBonusWhichGivesWayToATrophy)
{
    int& gauge = child()->user.thinkingInfo.numThinkingGauge;
    gauge = 19;
    think("Sudoku", 1);
    int bonus = thinking()->bonusStars;
    EXPECT_THAT(bonus, testing::AnyOf(5, 10, 15));
    gauge = 39;
    think("Sudoku", 1);
    EXPECT_EQ(thinking()->getNumThinkingStars(), 2 + bonus);

    for (int i = 0; i < 20; ++i) think("Sudoku", 1);
    ASSERT_EQ(thinking()->newTrophies.size(), 1u);
    EXPECT_EQ(thinking()->getNumThinkingStars(), 22);

    std::string name = thinking()->newTrophies[0]->name;
    EXPECT_EQ(thinking()->getMissedTrophies(), thinking()->newTrophies);
    EXPECT_TRUE(thinking()->checkNewTrophy(ThinkingTrophyType::completed));
    EXPECT_EQ(thinking()->getDateTrophyActivatedLocal(name), "01.01.2024");
    thinking()->trophyRewardPlayed(name);
    thinking()->trophyConfirmed(name);
    restart();
    EXPECT_TRUE(thinking()->getMissedTrophies().empty());
    EXPECT_FALSE(thinking()->checkNewTrophy());
}

TEST_F(Thinking, ADayOfAttendanceBeginsAtFourAndIsSaved)
{
    for (double hours : {0.0, 17.9, 18.1}) {
        setTime(hours);
        thinking()->attendance();
        restart();
    }
    EXPECT_EQ(child()->user.thinkingInfo.attendanceCount, 2);
}

TEST_F(Thinking, TwentyGamesADayEarnATrophyEachDay)
{
    auto all = GameManagerCC::shared()->getAllThinkingGameInfo();
    ASSERT_EQ(all.size(), 9u);
    ASSERT_EQ(thinking()->getTrophyAll().size(), 12u);
    size_t played = 0;
    for (auto* trophy : thinking()->getTrophyAll()) {
        setTime(24 * trophy->order);
        thinking()->reset();
        thinking()->attendance();
        for (int i = 0; i < 20; ++i, ++played) think(all[played % 9]->gameName, int(played / 9 % 12) + 1);
        EXPECT_THAT(thinking()->newTrophies, testing::ElementsAre(trophy)) << trophy->name;
        EXPECT_NE(getAppText(trophy->titleKey), trophy->titleKey);
        EXPECT_THAT(getAppText(trophy->descriptionKey), testing::HasSubstr("%d"));
    }
}
