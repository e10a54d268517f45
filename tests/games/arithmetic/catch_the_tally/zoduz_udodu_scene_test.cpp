#include "games/arithmetic/catch_the_tally/zoduz_udodu_scene.h"

#include "games/arithmetic/catch_the_tally/cannon.h"
#include "games/arithmetic/catch_the_tally/ruler.h"
#include "tests/gamekit/played_game.h"

using namespace HalvoGameCommon::ZoduzUdodu;
using testing::ElementsAre;

class TallyCatchTest : public PlayedGame
{
protected:
    static constexpr float kUntilCharged = 9.5f;

    static const ProblemStruct& problem() { return all<ZoduzUdoduScene>().at(0)->getProblem(); }
    void shootAt(float x, float roll = 0)
    {
        Vec2 base = at(named("cannon"));
        float turn = Cannon::getAngleFor(x) - all<Cannon>().at(0)->getAngle();
        driver->drag(base, base + Vec2(turn * Cannon::getPointsADegree() + roll, 0));
        driver->wait(1);
    }
    static std::vector<int> getNumberedTicks()
    {
        std::vector<int> ticks;
        for (int tick = 0; tick <= 20; ++tick)
            if (named("tick" + std::to_string(tick))) ticks.push_back(tick);
        return ticks;
    }
};

TEST_F(TallyCatchTest, EveryTargetLiesOnATickThatNoShotAtANeighbourHits)
{
    start("ZoduzUdodu", 1, 0);
    for (int draw = 0; draw < 330; ++draw) {
        for (const ProblemStruct& drawn : loadProblems(1 + draw % 11)) {
            int steps = drawn.getTickCount() - 1;
            ASSERT_LE(steps, 20);
            ASSERT_EQ(drawn.getTickText(int(std::lround(drawn.getTarget() * float(steps)))), drawn.answer);
            if (drawn.question == ProblemStruct::Question::find) continue;
            ASSERT_TRUE(drawn.isNumberVisible && drawn.baseNumber > drawn.rulerMin &&
                        drawn.baseNumber < drawn.rulerMax);
        }
    }
}

TEST_F(TallyCatchTest, TheCannonDoesNotAimAtTheTallyByItself)
{
    launch();
    replace("games/zoduzudodu/levels.tsv", "1\t1\tTRUE\t0\t10\t1\tfind\t\t\t5\n");
    driver->startGame("ZoduzUdodu", 1);
    driver->wait(kUntilCharged);
    driver->tap(at(named("cannon")));
    driver->wait(1);
    EXPECT_EQ(misses(), 1);
    shootAt(0);
    EXPECT_TRUE(named("tally"));
}

TEST_F(TallyCatchTest, AFingerMayRollALittleAsItLifts)
{
    constexpr float kMillimeter = 27;
    launch({.size = {1280, 720}, .dpi = 320});
    replace("games/zoduzudodu/levels.tsv", "1\t1\tTRUE\t0\t20\t1\tfind\t\t\t13\n");
    driver->startGame("ZoduzUdodu", 1);
    driver->wait(kUntilCharged);
    shootAt(Ruler::getX(problem().getTarget()), kMillimeter);
    EXPECT_EQ(misses(), 0);
    EXPECT_TRUE(named("tally"));
}

TEST_F(TallyCatchTest, OnAPhoneTheCannonTurnsFromOneEndToTheOther)
{
    launch({.size = {1280, 720}, .dpi = 320});
    replace("games/zoduzudodu/levels.tsv", "1\t1\tTRUE\t0\t10\t1\tfind\t\t\t1\n");
    driver->startGame("ZoduzUdodu", 1);
    driver->wait(kUntilCharged);
    shootAt(Ruler::getLength() / 2);
    EXPECT_EQ(misses(), 1);
    driver->wait(kUntilCharged);
    driver->press(at(named("cannon")));
    driver->moveTo({1, at(named("cannon")).y});
    EXPECT_FLOAT_EQ(all<Cannon>().at(0)->getAngle(), Cannon::getAngleFor(-Ruler::getLength() / 2));
}

TEST_F(TallyCatchTest, ANearMissShowsItsNeighboursAndANearHitTheTally)
{
    const Driver::Options tablet, phone{.size = {2400, 1080}, .dpi = 420};
    for (auto [screen, near, far] : {std::tuple(tablet, 77, 83), {phone, 115, 125}}) {
        launch(screen);
        driver->startGame("ZoduzUdodu", 2);
        driver->wait(kUntilCharged);
        ASSERT_EQ(problem().answer, "4");
        float target = Ruler::getX(problem().getTarget());
        EXPECT_THAT(getNumberedTicks(), ElementsAre());
        shootAt(target + float(far));
        EXPECT_EQ(misses(), 1);
        EXPECT_THAT(getNumberedTicks(), ElementsAre(4, 5));
        EXPECT_GT(named("tick4")->getScale(), named("tick5")->getScale());
        EXPECT_FALSE(named("tally"));
        shootAt(target - float(near));
        EXPECT_THAT(getNumberedTicks(), ElementsAre());
        EXPECT_TRUE(named("tally") && named("answer"));
    }
}

TEST_F(TallyCatchTest, ANeighbourOnANarrowRulerIsNoHit)
{
    start("ZoduzUdodu", 4, kUntilCharged);
    shootAt(Ruler::getX(problem().getTarget() + 0.55f / 20));
    EXPECT_EQ(misses(), 1);
}

TEST_F(TallyCatchTest, OneMoreKeepsItsBaseNumberAndTheHintMarksTheAnswer)
{
    start("ZoduzUdodu", 5, kUntilCharged);
    EXPECT_THAT(getNumberedTicks(), ElementsAre(problem().baseNumber));
    AppController::getInstance()->showHint();
    EXPECT_NEAR(at(named("answer")).x - at(named("tick" + std::to_string(problem().baseNumber))).x,
                Ruler::getLength() / 10, 1);
    AppController::getInstance()->hideHint();
    EXPECT_FALSE(named("answer"));

    interruptDrag(at(named("cannon")), {100, 100});
    EXPECT_EQ(misses(), 0) << "that was no shot";
}
