/*
 * Starts the listed games on an empty sheet and expects them to be over within about three
 * seconds, even if touched.
 */
#include "gamekit/param_manager.h"
#include "tests/gamekit/played_game.h"

using EmptyLevelTest = PlayedGame;

TEST_F(EmptyLevelTest, AGameWithoutProblemsEndsAtOnce)
{
    for (const char* game :
         {"Patterns", "Tallies", "TalliesLab", "NumberPuzzle", "LittleFarm", "Tracing", "ShapeTracing", "RulerCount",
          "CubeCount", "BeadsPlay", "DataMark", "DataSort", "RulerMeasure"}) {
        SCOPED_TRACE(game);
        start(game, 1, 0);
        // start() comes first, so that sheetPath belongs to this game when its file is emptied.
        replace(HalvoGameCommon::ParamManager::getInstance()->sheetPath, "");
        driver->startGame(game, 1);
        driver->drag({700, 700}, {1300, 500}, 0.2f);
        for (int tenths = 0; tenths < 30 && !driver->getSolver().isOver(); ++tenths) driver->wait(0.1f);
        EXPECT_TRUE(driver->getSolver().isOver());
        driver->wait(5);
    }
}
