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

TEST_F(EquationGameTest, ASumBelowPicturesMayBeLaidEitherWayRound)
{
    for (const char* sign : {"+", "-"}) {
        start("EquationMaker", "1\t1\t7" + std::string(sign) + "3\t\t\t\t\tTRUE\n");
        driver->wait(3);
        auto three = std::ranges::find(game->getPanel(), 3, [](auto* card) { return card->getItem().value; });
        driver->press(at(*three));
        driver->moveTo(at(game->getGaps().front().slot));
        driver->release();
        driver->wait(1);
        EXPECT_EQ((*three)->isLoose(), sign == std::string("-"));
        EXPECT_EQ(misses(), sign == std::string("-"));
        driver->getSolver().solveAll();
        launch({.keypad = true});
    }
}

TEST_F(EquationGameTest, ARowShorterThanItsSentenceIsReadToTheEnd)
{
    start("EquationMaker", "1\t1\t3x1\n");
    driver->getSolver().solveAll();
}
