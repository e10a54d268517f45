#include "gamekit/problems/problem_sheet.h"
#include "games/stage/block_division/block_division_scene.h"
#include "tests/gamekit/played_game.h"
#include "tests/games/stage/common/copy_the_hand.h"

namespace HalvoGameCommon::BlockDivision
{

struct BlockDivisionGame : PlayedGame {
    static BlockDivision_stage* stage() { return all<BlockDivision_stage>()[0]; }
    void play(const std::string& division)
    {
        launch();
        replace("games/blockdivision/levels.tsv", "1\t1\t" + division + "\n");
        driver->startGame("BlockDivision", 1);
        driver->wait(4.2f);
    }
    void sweep(size_t first, size_t last, float pause)
    {
        auto bears = stage()->getGrid()->getBears();
        driver->press(at(bears[first]));
        for (size_t i = first; i <= last; ++i) driver->moveTo(at(bears[i]));
        driver->release();
        driver->wait(pause);
    }
};

TEST_F(BlockDivisionGame, DivisionsComeOutEvenAndFitTheShelf)
{
    start("BlockDivision", 1, 0);
    const std::set<int> divisors[] = {{2, 5}, {3, 4}, {10}, {6, 7, 8, 9}, {2, 3, 4, 5, 6, 7, 8, 9, 10}};
    for (int level = 1; level <= 5; ++level) {
        std::set<int> met;
        for (const SheetRow& row : readLevelRows(level)) {
            Problem problem = readDivision(row[2]);
            EXPECT_EQ(problem.divisor * problem.quotient, problem.dividend) << row[2];
            EXPECT_LE(problem.quotient, 10) << row[2];
            met.insert(problem.divisor);
        }
        EXPECT_EQ(met, divisors[level - 1]);
    }
}

TEST_F(BlockDivisionGame, QuickStrokesMakeOneGroupAndAWrongGroupIsNoMiss)
{
    play("12 / 3");
    sweep(0, 1, 1.7f);
    sweep(0, 3, 1.7f);
    EXPECT_EQ(stage()->getFilledBags(), 0u);
    EXPECT_EQ(misses(), 0);
    sweep(0, 1, 1);
    sweep(5, 5, 1.7f);
    EXPECT_EQ(stage()->getFilledBags(), 1u);
}

TEST_F(BlockDivisionGame, WhoPacksTheNextBagAtOnceSpoilsNoFullGroup)
{
    play("6/2");
    for (size_t bear : {0, 2, 4}) sweep(bear, bear + 1, 0.3f);
    driver->wait(1.5f);
    EXPECT_EQ(stage()->getFilledBags(), 3u);
}

TEST_F(BlockDivisionGame, ByNothingEachGroupIsWrong)
{
    play("5/0");
    sweep(0, 1, 1.7f);
    EXPECT_EQ(stage()->getFilledBags(), 0u);
    EXPECT_TRUE(stage()->getGrid()->getGroup().empty());
}

TEST_F(BlockDivisionGame, WhoCopiesTheHandFillsAllBagsAndThenItPointsAtTheBearThatIsLeft)
{
    play("13/4");
    for (size_t bags = 1; bags <= 3; ++bags) {
        copyTheHand(*driver, root());
        driver->wait(1.7f);
        EXPECT_EQ(stage()->getFilledBags(), bags);
    }
    driver->see("#guideHand", 4);
    auto* left = *std::ranges::find(stage()->getGrid()->getBears(), BlockDivision_bear::State::wait,
                                    &BlockDivision_bear::getState);
    Node* hand = named("guideHand");
    EXPECT_LT(hand->getParent()->convertToWorldSpace(hand->getPosition()).distance(at(left)), 1);
}

TEST_F(BlockDivisionGame, NoHandShowsWhenNoBearWaits)
{
    play("4/4");
    copyTheHand(*driver, root());
    driver->wait(3);
    ASSERT_TRUE(stage()->isAsking());
    driver->tap(Vec2(100, 100));
    for (int i = 0; i < 40; ++i, driver->wait(0.1f)) EXPECT_FALSE(named("guideHand"));
    EXPECT_FALSE(stage()->isAsking());
}

TEST_F(BlockDivisionGame, ThePadDropsAGroupAndJudgesAnAnswerOnce)
{
    play("6/2");
    sweep(0, 0, 0.1f);
    driver->tap("#answerBox");
    driver->wait(0.3f);
    EXPECT_TRUE(stage()->isAsking());
    EXPECT_TRUE(stage()->getGrid()->getGroup().empty());
    driver->tap("#key5");
    driver->tap("#confirm");
    driver->wait(0.7f);
    EXPECT_TRUE(stage()->isAsking());
    driver->tap(Vec2(1900, 1000));
    driver->wait(0.7f);
    EXPECT_TRUE(stage()->isGrouping());
    EXPECT_EQ(misses(), 1);
}

} // namespace HalvoGameCommon::BlockDivision
