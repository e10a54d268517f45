#include "games/patterns/tallies_lab/tallies_lab_scene.h"

#include "gamekit/param_manager.h"
#include "tests/gamekit/game_on_sheet.h"

using namespace HalvoGameCommon;
using namespace HalvoGameCommon::Sticky;

// Cells: level, problem, shuffled, in the jar, target, racks
class TalliesLabTest : public GameOnSheet<TalliesLabScene>
{
protected:
    Vec2 place(size_t group) { return game->getGroups()[group].getMembers()[0]->convertToWorldSpace({}); }
    void drop(size_t group, Vec2 to)
    {
        driver->press(place(group));
        driver->moveTo(to);
        driver->wait(0.6f);
        driver->release();
        driver->wait(1);
    }
};

TEST_F(TalliesLabTest, OnlyTheGroupThatMakesTheTargetIsTakenIn)
{
    start("TalliesLab", "1\t1\tTRUE\t7\t10\t2,3,4\n1\t2\t\t\t\t2,3,4\n");
    driver->wait(1.5);
    drop(1, place(0));
    drop(3, place(0));
    EXPECT_EQ(game->getCount(), 7);
    drop(2, place(0));
    EXPECT_EQ(game->getCount(), 10);
    driver->wait(0.8f);
    auto isSeen = [this](size_t group) { return game->getGroups()[group].getMembers()[0]->isVisible(); };
    EXPECT_TRUE(isSeen(1) && !isSeen(0)) << "what is in the jar has vanished";
    driver->wait(2.2f);
    EXPECT_EQ(state().getCurrentProblem(), 1);
    EXPECT_EQ(game->getCount(), 7);
}

TEST_F(TalliesLabTest, TheRightGroupMayBeLetGoAnywhereInTheJar)
{
    start("TalliesLab", "1\t1\t\t1\t3\t2,3\n");
    driver->wait(1.5);
    drop(2, {720, 280});
    EXPECT_EQ(game->getCount(), 1);
    drop(1, {720, 280});
    EXPECT_EQ(game->getCount(), 3);
}

TEST_F(TalliesLabTest, AnEmptyJarTakesAnyGroupAndGivesItBack)
{
    start("TalliesLab", "1\t1\t\t0\t3\t4,1,2\n");
    driver->wait(1.5);
    drop(1, place(1));
    EXPECT_EQ(game->getCount(), 4);
    drop(1, {1100, 700});
    EXPECT_EQ(game->getCount(), 4);
    drop(1, {300, 700});
    EXPECT_EQ(game->getCount(), 0);
    drop(2, place(2));
    drop(3, place(0));
    EXPECT_TRUE(game->isSolving());
}

TEST_F(TalliesLabTest, TheRightGroupIsTakenInAfterAWrongOne)
{
    start("TalliesLab", "1\t1\t\t0\t3\t4,2,3\n");
    driver->wait(1.5);
    drop(1, place(1));
    drop(2, place(2));
    EXPECT_EQ(game->getCount(), 2) << "the four have made room";
    drop(3, {1024, 572});
    EXPECT_TRUE(game->isSolving());
}

TEST_F(TalliesLabTest, WhatCannotBeFilledIsLeftOut)
{
    start("TalliesLab", "1\t1\t\t1\t99999999999\t2,3\n1\t2\t\t1\t５\t4,1\n1\t3\t\t0\t4\t2,1\n"
                        "1\t4\t\t0\t5\t2,1,3\n1\t5\t\t1\t5\t4,99999999999\n");
    auto problems = drawLabProblems(1);
    ASSERT_EQ(problems.size(), 2u);
    EXPECT_EQ(problems[0].startCount, 0);
    EXPECT_THAT(problems[1].rackSizes, testing::ElementsAre(4, 99));
}

TEST(TalliesLabLevelsTest, HaveOneGroupThatFillsTheJar)
{
    ParamManager::getInstance()->sheetPath = "games/tallieslab/levels.tsv";
    for (int round = 0; round < 8 * 20; ++round) {
        auto problems = drawLabProblems(round % 8 + 1);
        EXPECT_EQ(problems.size(), 5u);
        for (const auto& [start, target, racks] : problems) EXPECT_EQ(std::ranges::count(racks, target - start), 1);
    }
}
