#include "gamekit/problems/problem_sheet.h"
#include "games/stage/tally_division/tally_division_scene.h"
#include "tests/gamekit/played_game.h"

namespace HalvoGameCommon::TallyDivision
{

struct TallyDivisionGame : PlayedGame {
    static TallyDivision_stage* stage() { return all<TallyDivision_stage>()[0]; }
    void key(const std::string& name)
    {
        driver->tap("#" + name);
        driver->wait(0.1f);
    }
    void openPad()
    {
        key("answerButton");
        driver->wait(0.5f);
    }
};

TEST(TallyDivisionFormula, WhatTheBoardCannotHoldIsLeftOut)
{
    EXPECT_EQ(readFormula(" 12 / 3 = 4")->divisor, 3);
    EXPECT_EQ(readFormula("12:3=4")->dividend, 8);
    for (const char* formula : {"12/0=4", "20/2=10", "10/5=2"}) EXPECT_FALSE(readFormula(formula)) << formula;
}

TEST_F(TallyDivisionGame, EquationsAreTrueAndFitTheTray)
{
    start("TallyDivision", 1, 0);
    const struct {
        int fewestPlates, mostPlates, mostTallies;
    } levels[] = {{2, 2, 10}, {2, 2, 18}, {3, 3, 24}, {4, 4, 24}, {2, 4, 24}};
    for (int level = 1; level <= 5; ++level)
        for (const SheetRow& row : readLevelRows(level)) {
            SCOPED_TRACE(row[3]);
            Problem problem = readFormula(row[3]).value();
            EXPECT_EQ(problem.divisor * problem.quotient, problem.dividend);
            EXPECT_GE(problem.divisor, levels[level - 1].fewestPlates);
            EXPECT_LE(problem.divisor, levels[level - 1].mostPlates);
            EXPECT_LE(problem.dividend, levels[level - 1].mostTallies);
        }
}

TEST_F(TallyDivisionGame, AnOverfullPlateSendsItsTalliesHomeWithoutAMiss)
{
    start("TallyDivision", 3, 3);
    ASSERT_EQ(stage()->getProblem().quotient, 3);
    auto tallies = all<Tally>();
    auto* scale = all<TallyDivision_scale>()[0];
    driver->press(at(tallies[0]));
    for (int i : {2, 4, 6}) driver->moveTo(at(tallies[i]));
    driver->moveTo(at(scale));
    driver->release();
    driver->wait(0.5f);
    EXPECT_EQ(scale->placed.size(), 4u);
    EXPECT_TRUE(scale->isOver());
    driver->wait(1);
    EXPECT_TRUE(scale->takes(1));
    for (Tally* tally : tallies) EXPECT_LT(tally->getPosition().distance(tally->homePosition), 1);
    EXPECT_EQ(misses(), 0);
}

TEST_F(TallyDivisionGame, ATallyFromTheLowerRowComesAlone)
{
    start("TallyDivision", 1, 3);
    auto* scale = all<TallyDivision_scale>()[0];
    driver->drag(at(all<Tally>()[0]), at(scale), 0.4f);
    driver->wait(0.5f);
    EXPECT_EQ(scale->placed.size(), 1u);
}

TEST_F(TallyDivisionGame, AStrokeDownwardsGathersFromBothRows)
{
    start("TallyDivision", 3, 3);
    auto tallies = all<Tally>();
    auto* scale = all<TallyDivision_scale>()[0];
    driver->press(at(tallies[1]));
    for (int i : {0, 2, 3}) driver->moveTo(at(tallies[i]));
    driver->moveTo(at(scale));
    driver->release();
    EXPECT_EQ(scale->placed.size(), 3u) << "not the last one, which lies on the way up";
}

TEST_F(TallyDivisionGame, ThePadIsNotOpenedOverADigitThatIsKeyedAlready)
{
    start("TallyDivision", 1, 3);
    auto tallies = all<Tally>();
    for (int i : {0, 1}) {
        driver->drag(at(tallies[i]), at(all<TallyDivision_scale>()[i]), 0);
        driver->wait(0.2f);
    }
    ASSERT_TRUE(std::ranges::all_of(all<TallyDivision_scale>(), &TallyDivision_scale::isComplete));
    openPad();
    key("key1");
    driver->wait(2);
    EXPECT_EQ(all<AnswerPad>()[0]->_text, "1");
}

TEST_F(TallyDivisionGame, AWrongDigitReopensThePadOrGoesBackToSharing)
{
    start("TallyDivision", 1, 3);
    openPad();
    for (const char* name : {"key3", "key5", "confirm"}) key(name);
    driver->wait(0.7f);
    EXPECT_EQ(misses(), 1);
    EXPECT_TRUE(stage()->isAsking());
    EXPECT_EQ(all<AnswerPad>()[0]->_text, "5");

    key("delete");
    driver->tap(Vec2(100, 100));
    driver->wait(1);
    EXPECT_EQ(misses(), 2);
    EXPECT_TRUE(stage()->isSharing());
}

} // namespace HalvoGameCommon::TallyDivision
