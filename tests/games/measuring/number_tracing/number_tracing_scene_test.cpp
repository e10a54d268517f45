#include "games/measuring/number_tracing/number_tracing_scene.h"

#include "gamekit/guides/click_hand.h"
#include "gamekit/param_manager.h"
#include "gamekit/tracing/trace_field.h"
#include "games/measuring/number_tracing/hockey_field.h"
#include "games/measuring/number_tracing/hockey_puck.h"
#include "games/measuring/number_tracing/number_problems.h"
#include "tests/gamekit/played_game.h"
#include "tests/gamekit/tracing/finger_way.h"

using namespace HalvoGameCommon;
using namespace HalvoGameCommon::Tracing;

class NumberTracingTest : public PlayedGame
{
protected:
    void startWith(const Driver::Options& options, int level)
    {
        driver = nullptr;
        driver = std::make_unique<Driver>(std::make_unique<DavaDadeApplication>(), options);
        driver->startGame("Tracing", level);
        driver->wait(1);
    }
    static TraceField* field() { return all<TraceField>().at(0); }
    void traceStroke() { trace(inFingerSteps(field()->getWayAhead())); }
    void trace(const std::vector<Vec2>& way)
    {
        driver->press(way[0]);
        for (Vec2 point : way) driver->moveTo(point);
        driver->release();
    }
    std::string tap(HockeyPuck* puck)
    {
        driver->tap(at(puck));
        return puck->getTitleText();
    }
};

TEST_F(NumberTracingTest, LevelsHoldTheNumbersTheyPromise)
{
    start("Tracing", 1, 0);
    const std::pair<int, int> ranges[] = {{1, 2}, {1, 3}, {3, 5}, {0, 5}, {6, 8}, {8, 10}, {5, 10}, {11, 15}, {16, 20}};
    for (int level = 0; auto [low, high] : ranges) {
        auto numbers = drawNumbersToTrace(level++);
        EXPECT_THAT(numbers, testing::Each(testing::AllOf(testing::Ge(low), testing::Le(high))));
        EXPECT_THAT(numbers, testing::Contains(high));
    }
}

TEST_F(NumberTracingTest, RowsWithoutAGlyphArePassedOver)
{
    start("Tracing", 1, 0);
    std::string sheet = Files::getInstance()->getWritablePath() + "levels.tsv";
    Files::getInstance()->writeString("1\t1\t21\n1\t1\t7\n1\t2\tten\n1\t3\t-1\n1\t4\t\n1\t5\t0\n", sheet);
    ParamManager::getInstance()->sheetPath = sheet;
    EXPECT_THAT(drawNumbersToTrace(1), testing::ElementsAre(7, 0));
}

TEST_F(NumberTracingTest, AboveTenThePucksCountOnFromElevenAndEachOnce)
{
    start("Tracing", 8, 8);
    auto pucks = all<HockeyPuck>();
    ASSERT_EQ(pucks.size(), 6u);
    EXPECT_EQ(tap(pucks[3]), "11");
    EXPECT_EQ(tap(pucks[3]), "11");
    EXPECT_EQ(tap(pucks[0]), "12");
    for (HockeyPuck* puck : pucks) {
        EXPECT_TRUE(Rect(100, 510, 835, 830).contains(puck->getPosition())) << "it has left the rink";
        for (HockeyPuck* other : pucks) EXPECT_TRUE(other == puck || at(other).distance(at(puck)) > 170);
    }
}

TEST_F(NumberTracingTest, TheHandHasThePucksCountedBeforeAnythingIsTraced)
{
    start("Tracing", 0, 1);
    driver->getSolver().solve();
    driver->wait(9);
    traceStroke();
    EXPECT_EQ(field()->traceIndex, TraceIndex());
    auto hand = [] { return all<ClickHand>().at(0)->getPosition(); };
    auto pucks = all<HockeyPuck>();
    EXPECT_EQ(tap(pucks[0]), "") << "the hand is at the other one";
    driver->tap(hand());
    driver->wait(0.1f);
    driver->tap(hand());
    EXPECT_EQ(pucks[0]->getTitleText(), "2");
    driver->wait(0.5f);
    EXPECT_LT(hand().distance(at(field()->cursor)), 5);
    traceStroke();
    EXPECT_TRUE(field()->traceWorkFinished());
}

TEST_F(NumberTracingTest, ASixIsDoneWhenItsLoopHasRunIntoTheStem)
{
    start("Tracing", 4, 6);
    for (HockeyPuck* puck : all<HockeyPuck>()) tap(puck);
    const auto way = field()->getWayAhead();
    const auto third = ptrdiff_t(way.size() / 3);
    const float width = field()->style.lineWidth;
    auto isOnStem = [&](Vec2 loop) {
        return std::any_of(way.begin(), way.begin() + third,
                           [&](Vec2 stem) { return stem.distance(loop) < width / 2; });
    };
    auto touched = std::find_if(way.begin() + 2 * third, way.end(), isOnStem);
    ASSERT_NE(touched, way.end());
    auto finger = inFingerSteps({way.begin(), touched});
    finger.push_back(*touched + (*touched - *(touched - 1)).normalized() * width);
    trace(finger);
    EXPECT_TRUE(field()->traceWorkFinished());
}

TEST_F(NumberTracingTest, TheWritingHandHasTheNumeral)
{
    for (bool isLeftHanded : {false, true}) {
        Driver::Options options;
        options.leftHanded = isLeftHanded;
        startWith(options, 1);
        EXPECT_EQ(at(field()).x < at(all<HockeyField>().at(0)).x, isLeftHanded);
    }
}

TEST_F(NumberTracingTest, TracingASkippedNumeralSolvesNothingMore)
{
    Driver::Options options;
    options.debug = true;
    startWith(options, 1);
    driver->tap("#nSkipBtn");
    traceStroke();
    ASSERT_TRUE(field()->traceWorkFinished());
    driver->wait(4);
    EXPECT_EQ(state().getCurrentProblem(), 1);
}

TEST_F(NumberTracingTest, APuckBesideTheBoardCanBeTapped)
{
    start("Tracing", 1, 8);
    all<HockeyField>().at(0)->unscheduleUpdate();
    HockeyPuck* puck = all<HockeyPuck>().at(0);
    puck->setPosition(990, 768);
    EXPECT_EQ(tap(puck), "1");
}

TEST_F(NumberTracingTest, TheHandLeadsThroughNumbersWithoutPucksAndAboveTen)
{
    launch();
    replace("games/numbertracing/levels.tsv", "0\t1\t0\n0\t2\t12\n");
    driver->startGame("Tracing", 0);
    EXPECT_EQ(state().getTotalProblem(), 2);
    EXPECT_THAT(all<HockeyPuck>(), testing::IsEmpty());
    driver->getSolver().solveAll();
}
