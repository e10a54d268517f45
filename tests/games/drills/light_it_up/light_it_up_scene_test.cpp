#include "games/drills/light_it_up/light_it_up_scene.h"

#include "games/drills/light_it_up/block_row.h"
#include "tests/gamekit/played_game.h"

using namespace HalvoGameCommon::LightItUp;

struct LightItUpTest : PlayedGame {
    static LightItUpScene* game() { return all<LightItUpScene>().at(0); }
    static BlockRow* row() { return game()->getRow(); }
    void lay(LightItUpObject* bar)
    {
        driver->drag(at(bar), row()->convertToWorldSpace(row()->getEnd() + bar->getGrip()));
        driver->wait(0.3f);
    }
};

TEST_F(LightItUpTest, TheTutorialTakesOnlyWhatItPointsAt)
{
    start("NumberLine", 0, 4.5f);
    driver->tap(at(named("check")));
    lay(row()->getCandidate(2));
    EXPECT_EQ(row()->getValue(), 1);
    EXPECT_EQ(misses(), 0);
    lay(row()->getCandidate(1));
    driver->see("1 + 1 = 2");
    driver->tap("#check");
    driver->see("1 + ? = 3");
}

TEST_F(LightItUpTest, ABarMakesWayForTheNextAndTheRightOneEndsAtTheStar)
{
    start("NumberLine", 7, 4.5f);
    int required = game()->getProblem().getRequired();
    LightItUpObject* wrong = row()->getCandidate(required % 2 ? required + 1 : required - 1);
    LightItUpObject* right = row()->getCandidate(required);
    lay(wrong);
    EXPECT_EQ(row()->getValue(), 10 + wrong->getNum());
    lay(right);
    EXPECT_EQ(wrong->getPosition(), wrong->origin);
    driver->see(game()->getProblem().getText(true));
    driver->press(at(right));
    driver->see(game()->getProblem().getText(false));
    driver->release();
    lay(right);
    game()->showHint();
    EXPECT_NEAR(right->convertToWorldSpace(right->getContentSize()).x, at(named("star")).x, 6);
}

TEST_F(LightItUpTest, OnlyTheLastLampComesOffAndAMissPutsAllBack)
{
    start("NumberLine", 6, 4.5f);
    driver->tap(at(all<LightItUpObject>()[4]));
    interruptDrag(at(row()->getLastInRow()), {900, 300});
    EXPECT_EQ(row()->getValue(), 10);

    int wrong = game()->getProblem().target == 8 ? 7 : 8;
    for (int value = 10; value > wrong; --value) lay(row()->getLastInRow());
    EXPECT_EQ(row()->getValue(), wrong);
    driver->tap("#check");
    EXPECT_EQ(row()->getValue(), 10);
    EXPECT_EQ(misses(), 1);

    while (row()->getValue() > game()->getProblem().target) lay(row()->getLastInRow());
    driver->see(game()->getProblem().getText(true));
    driver->press(at(row()->getLastInRow()));
    driver->see(game()->getProblem().getText(false));
}
