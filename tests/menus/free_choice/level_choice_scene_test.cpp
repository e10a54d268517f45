/*
 * Checks which level the level popup lights, what it marks as won and how it closes. The fixture
 * owns the game's data, the popup on show and a count of closings. Wins are written to the child's
 * record, and the popup learns of them when it is made or told to check again.
 */
#include "menus/free_choice/level_choice_scene.h"

#include "app/game_manager_cc.h"
#include "tests/menus/running_app.h"

class LevelChoiceTest : public RunningApp
{
protected:
    // Five levels in all, with an empty band in the middle.
    LevelChoiceTest() { game.levelBands = {2, 0, 3}; }

    LevelChoiceScene* show()
    {
        if (popup) popup->removeFromParent();
        popup = LevelChoiceScene::create(&game, [this] { ++closings; });
        Director::getInstance()->getRunningScene()->addChild(popup);
        popup->startLandAnimation();
        driver->wait(1);
        return popup;
    }
    int getLitLevel()
    {
        driver->wait(1);
        Node* panel = popup->getChildByName("tallie");
        Vec2 light = panel->getChildByName("currentLevel")->getPosition();
        // Stops at the first number without a button. A result of 0 means that the light is on
        // none of them.
        for (int level = 1; Node* button = panel->getChildByName("level" + std::to_string(level)); ++level)
            if (button->getPosition() == light) return level;
        return 0;
    }
    void clear(std::vector<int> levels)
    {
        for (int level : levels) users->setFreechoiceClear(game.gameName, level);
    }

    // A copy, so that changing its bands leaves the manager's own data alone.
    VeskGameInfoCC game = *GameManagerCC::shared()->getGameInfo("Counting");
    LevelChoiceScene* popup = nullptr;
    int closings = 0;
};

TEST_F(LevelChoiceTest, LightsTheLastLevelOrTheOneAfterTheHighest)
{
    struct Case {
        std::vector<int> cleared;
        int last, lit;
    };
    // Below the highest win the last level stays lit, as with 2 after winning 3. Otherwise it is
    // the one after the highest, so 3 and 5 both give 4. Wins add up over the cases, so at the end
    // all five are won and 5 stays lit for want of a sixth.
    for (const Case& each : {Case{{}, 4, 1}, {{1, 2, 3}, 2, 2}, {{1, 2, 3}, 3, 4}, {{1, 2, 3}, 5, 4}, {{4, 5}, 5, 5}}) {
        clear(each.cleared);
        child().freechoiceInfo.freechoiceStatus[game.gameName].lastLevel = each.last;
        show();
        EXPECT_EQ(getLitLevel(), each.lit) << each.last;
    }
}

TEST_F(LevelChoiceTest, MarksAllThatWasWonMeanwhile)
{
    show()->checkMaxLevelUpdate();
    EXPECT_EQ(getLitLevel(), 1) << "nothing was won";
    clear({1, 2});
    popup->checkMaxLevelUpdate();
    EXPECT_EQ(getLitLevel(), 3);
    EXPECT_TRUE(sees("#mark1") && sees("#mark2"));
    EXPECT_FALSE(sees("#mark3"));
}

TEST_F(LevelChoiceTest, ClosesOnceAndOnlyFromOutside)
{
    show();
    driver->tap(Vec2(1024, 900));
    driver->wait(1);
    EXPECT_EQ(closings, 0);
    driver->tap(Vec2(20, 20));
    // The popup is already closing from the tap, so the back key mustn't report a second closing.
    popup->backKeyPressed();
    driver->wait(1);
    EXPECT_EQ(closings, 1);
}
