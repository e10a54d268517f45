#include "rewards/thinking_complete_scene.h"

#include "app/game_manager_cc.h"
#include "app/vesk_game_info_cc.h"
#include "tests/rewards/running_game.h"
#include "thinking/thinking_manager.h"
#include "tools/play/solver.h"
#include "ui/text/vesk_label_v2.h"

class ThinkingResultTest : public RunningGame
{
protected:
    void begin(int level)
    {
        driver->goHome();
        app()->setCurrentGameMode(GameModeEnum::brainPower);
        app()->startThinkingGame(getGame(), level);
    }
    void finish(bool cleared)
    {
        driver->wait(3);
        cleared ? driver->getSolver().solveAll() : void(driver->getSolver().solveWrong());
        driver->see("#done");
        driver->wait(1);
    }
    static VeskGameInfoCC* getGame() { return GameManagerCC::shared()->getGameInfo("Flowers"); }
    std::string getCount() { return static_cast<VeskLabelV2*>(driver->see("#thinkingStars"))->getString(); }

    ThinkingManager* manager = ThinkingManager::getInstance();
};

TEST_F(ThinkingResultTest, TheCounterStepsUpWhenTheStarArrivesAndLeavesTheBonusOut)
{
    begin(1);
    manager->addNumThinkingStars(9 + 5);
    manager->bonusStars = 5;
    finish(true);
    EXPECT_EQ(getCount(), "9");
    driver->wait(3);
    EXPECT_EQ(getCount(), "10");
}

TEST_F(ThinkingResultTest, RetryKeepsTheLevelAndNextRaisesIt)
{
    begin(2);
    for (auto [cleared, button, level] : {std::tuple(false, "#retry", 2), {true, "#next", 3}, {true, "#next", 4}}) {
        finish(cleared);
        Vec2 done = driver->getPointOf("#done");
        driver->tap(button);
        driver->tap(done);
        driver->wait(1);
        EXPECT_TRUE(app()->isInGame);
        EXPECT_EQ(manager->getCurrentGameLevel(), level);
    }
    finish(true);
    driver->pressBack();
    driver->see("#TitleScene3");
}

TEST_F(ThinkingResultTest, TheLastLevelHasOnlyDone)
{
    begin(getGame()->totalLevels);
    finish(true);
    EXPECT_EQ(driver->getPointOf("#done"), Vec2(1024, 300));
    EXPECT_FALSE(driver->see("#done")->getParent()->getChildByName("next"));
}
