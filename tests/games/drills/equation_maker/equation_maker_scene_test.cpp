#include "games/drills/equation_maker/equation_maker_scene.h"

#include "app/game_controller.h"
#include "tests/gamekit/game_on_sheet.h"

using namespace HalvoGameCommon::EquationMaker;
using EquationGameTest = GameOnSheet<EquationMakerScene>;

TEST_F(EquationGameTest, AWrongCardIsAMissAndTheHintShowsTheRightOne)
{
    start("EquationMaker", "1\t1\t3+4\t\t\t\t\tTRUE\n");
    ASSERT_TRUE(driver->getSolver().solveWrong());
    EXPECT_EQ(GameController::getInstance()->responder->gameState->problemStates.at(0)->missCount, 1);
    EquationMakerObject* hint = game->getGaps().front().hint;
    game->showHint();
    EXPECT_TRUE(Finger::isShown(hint));
    EXPECT_EQ(hint->getItem().value, 3);
    game->hideHint();
    EXPECT_FALSE(Finger::isShown(hint));
}

TEST_F(EquationGameTest, ARowShorterThanItsSentenceIsReadToTheEnd)
{
    start("EquationMaker", "1\t1\t3x1\n");
    driver->getSolver().solveAll();
}
