#include "tests/gamekit/played_game.h"
#include "thinking/thinking_manager.h"

using BrainPowerGames = PlayedGame;

TEST_F(BrainPowerGames, OnlyAWonStageIsSavedAsCleared)
{
    for (std::string game : {"Flowers", "IceCream", "UnderWater", "Cuckoo"}) {
        SCOPED_TRACE(game);
        launch();
        auto* thinking = ThinkingManager::getInstance();
        driver->startGame(game, 1);
        driver->getSolver().solveWrong();
        driver->getSolver().finish();
        driver->wait(1);
        EXPECT_EQ(thinking->getCompletedNumForGameName(game), 1);
        EXPECT_FALSE(thinking->isStageClear(game, 1));

        driver->goHome();
        driver->startGame(game, 1);
        driver->getSolver().solveAll();
        driver->wait(1);
        EXPECT_EQ(thinking->getCompletedNumForGameName(game), 2);
        EXPECT_TRUE(thinking->isStageClear(game, 1));
    }
}
