#include "games/memory/under_water/sea.h"
#include "tests/gamekit/played_game.h"

using namespace HalvoGameCommon::UnderWater;

class UnderWaterTest : public PlayedGame
{
protected:
    static std::pair<int, int> count(const AnimalRun& run)
    {
        return {int(run.sequence.size()), int(std::ranges::count(run.sequence, AnswerType::go))};
    }
};

TEST_F(UnderWaterTest, ItsLevelsBringAsManyAnimalsAsTheCatalogueSays)
{
    start("UnderWater", 1, 0);
    const std::pair<int, int> wanted[] = {{5, 4},  {6, 4},  {8, 6},  {10, 8},  {10, 7},  {10, 5},
                                          {12, 8}, {10, 7}, {10, 4}, {15, 11}, {15, 11}, {20, 14}};
    for (int draw = 0; draw < 240; ++draw) {
        int level = draw % 12 + 1;
        auto runs = generateRuns(level);
        ASSERT_EQ(runs.size(), 1u) << level;
        EXPECT_EQ(count(runs[0]), wanted[level - 1]) << level;
        EXPECT_NE(runs[0].goAnimal, runs[0].noGoAnimal) << level;
    }
}

TEST(AnimalRunTest, AnOrderMustHaveItsCount)
{
    EXPECT_EQ(readOrder("G, X ,N", 3), (std::vector{AnswerType::go, AnswerType::noGo}));
    EXPECT_TRUE(readOrder("G,N", 3).empty());
}

TEST_F(UnderWaterTest, AfterItsTutorialOneSlipLosesTheRun)
{
    struct Case {
        bool tapsGo, tapsNoGo, wins;
    };
    for (Case c : {Case{true, false, true}, Case{true, true, false}, Case{false, false, false}}) {
        launch();
        replace("games/underwater/levels.tsv", "1\t1\tturtle\tshark\t2\torder\tG,N\n");
        driver->startGame("UnderWater", 1);
        driver->wait(2);
        ASSERT_TRUE(named("tutorial"));
        const Sea* sea = all<Sea>().at(0);
        for (int frames = 0; frames < 200 && !sea->getAnimal(); ++frames) driver->wait(0.1f);
        EXPECT_FALSE(named("tutorial"));
        while (sea->getAnimal()) {
            bool taps = sea->getAnswer() == AnswerType::go ? c.tapsGo : c.tapsNoGo;
            float x = at(sea->getAnimal()).x;
            if (taps && x > 300 && x < 1700) driver->tap(at(sea->getAnimal())); // again and again
            driver->wait(0.1f);
        }
        EXPECT_EQ(named("arrow")->getPositionX(), 750);
        driver->wait(2.2f);
        EXPECT_EQ(state().problemStates[0]->solved, c.wins);
        EXPECT_EQ(misses(), c.wins ? 0 : 1);
        EXPECT_TRUE(driver->getSolver().isOver());
    }
}
