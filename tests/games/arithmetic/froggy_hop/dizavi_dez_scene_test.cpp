#include "games/arithmetic/froggy_hop/dizavi_dez_scene.h"

#include "games/arithmetic/froggy_hop/frog.h"
#include "games/arithmetic/froggy_hop/lotus.h"
#include "tests/gamekit/played_game.h"

using namespace HalvoGameCommon::DizaviDez;

using FrogPondTest = PlayedGame;

TEST_F(FrogPondTest, TheFrogComesBackFromAWrongPadAndTakesNoOtherMeanwhile)
{
    start("DizaviDez", 1, 1);
    const ProblemStruct& problem = all<DizaviDezScene>()[0]->getProblem();
    Vec2 home = all<Frog>()[0]->getPosition();
    driver->tap("#pad" + std::to_string(problem.wrongAnswers[0]));
    driver->wait(1);
    EXPECT_NE(all<Frog>()[0]->getPosition(), home);
    driver->tap("#pad" + std::to_string(problem.answer));
    driver->wait(3);
    EXPECT_LT(all<Frog>()[0]->getPosition().distance(home), 1);
    EXPECT_EQ(misses(), 1);
}

TEST_F(FrogPondTest, ATouchFromBeforeTheFrogWasBackIsNoAnswer)
{
    start("DizaviDez", 1, 1);
    const ProblemStruct& problem = all<DizaviDezScene>()[0]->getProblem();
    driver->tap("#pad" + std::to_string(problem.wrongAnswers[0]));
    driver->wait(1.5f);
    driver->press(driver->getPointOf("#pad" + std::to_string(problem.wrongAnswers[1])));
    driver->wait(1.5f);
    EXPECT_TRUE(all<DizaviDezScene>()[0]->isOpen());
    driver->release();
    driver->wait(1);
    EXPECT_EQ(misses(), 1);
}

TEST_F(FrogPondTest, ATouchFromBeforeTheQuestionStoodIsNoAnswer)
{
    for (size_t solved : {0, 1}) {
        start("DizaviDez", 1, 0);
        if (solved == 1) {
            driver->getSolver().solve();
            driver->wait(1.7f);
        }
        auto* scene = all<DizaviDezScene>()[0];
        driver->press(driver->getPointOf("#pad" + std::to_string(scene->getProblem().wrongAnswers[0])));
        EXPECT_FALSE(scene->isOpen());
        driver->wait(2);
        EXPECT_TRUE(scene->isOpen());
        driver->release();
        driver->wait(1);
        EXPECT_EQ(state().problemStates[solved]->missCount, 0);
    }
}

TEST_F(FrogPondTest, ThePondScrollsToTheFrogAndEverySecondHopBringsASmallOne)
{
    start("DizaviDez", 1, 1);
    for (size_t solved = 1; solved <= 4; ++solved) {
        driver->getSolver().solve();
        driver->wait(2.5f);
        EXPECT_EQ(all<Frog>().size(), 1 + solved / 2);
        EXPECT_LT(all<Frog>()[0]->getPositionY(), 240);
        EXPECT_EQ(all<Lotus>().size(), 6u); // five to choose from, and its seat
    }
}
