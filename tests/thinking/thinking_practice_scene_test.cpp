#include "thinking/thinking_practice_scene.h"

#include "tests/app/all_games.h"
#include "tests/gamekit/played_game.h"
#include "thinking/area/thinking_game_type_icon.h"
#include "thinking/area/thinking_recommended_game_icon.h"
#include "thinking/thinking_loading_scene.h"
#include "thinking/thinking_manager.h"
#include "users/user_manager_cc.h"

class BrainPower : public PlayedGame, protected StandInGames
{
protected:
    void SetUp() override
    {
        launch({.language = "en"});
        addAllGames();
        games->reset();
    }
    void open()
    {
        AppController::getInstance()->replaceScene(ThinkingPracticeScene::createScene);
        driver->wait(2);
    }
    void think(int count, bool cleared = false)
    {
        for (int i = 1; i <= count; ++i) {
            UserManagerCC::getInstance()->gameStarted(getGame()->gameName, 1, GameModeEnum::brainPower);
            thinking()->gameComplete(cleared);
        }
    }
    VeskGameInfoCC* getGame() const { return games->getThinkingGameInfoInGroup(GameThinkingGroupEnum::shapes).at(0); }
    static ThinkingManager* thinking() { return ThinkingManager::getInstance(); }
    static Node* stage() { return Director::getInstance()->getRunningScene(); }
    static Vec2 getOffset(const char* view)
    {
        return static_cast<ScrollView*>(Finger::findNamed(stage(), view))->getInnerContainerPosition();
    }
};

TEST_F(BrainPower, ASwipeFromATileMovesEitherTheStripOrTheList)
{
    open();
    Vec2 strip = getOffset("recommended"), list = getOffset("_gameScrollView"),
         tile = at(Finger::findAll<ThinkingRecommendedGameIcon>(stage()).at(0));
    for (int round = 0; round < 2; ++round) {
        driver->drag(tile + Vec2(600, 0), tile + Vec2(400, 60));
        driver->wait(2);
        EXPECT_LT(getOffset("recommended").x, strip.x - 100);
        EXPECT_EQ(getOffset("_gameScrollView"), list);
        strip = getOffset("recommended");
    }
    driver->drag(tile, tile + Vec2(60, 400));
    driver->wait(2);
    EXPECT_EQ(getOffset("recommended"), strip);
    EXPECT_GT(getOffset("_gameScrollView").y, list.y + 300);
    for (auto* icon : Finger::findAll<ThinkingGameTypeIcon>(stage())) EXPECT_TRUE(icon->isCompact());
    EXPECT_FALSE(AppController::getInstance()->getIsInGame());
}

TEST_F(BrainPower, ACategoryTapBringsItsFirstGameBelowTheHeader)
{
    open();
    driver->tap("#category2");
    driver->wait(1);
    Vec2 first =
        driver->getPointOf("#" + games->getThinkingGameInfoInGroup(GameThinkingGroupEnum::logic).at(0)->gameName);
    EXPECT_NEAR(first.y, 1536 - 430 - 64 - 80 - 60 - 225, 40);
}

TEST_F(BrainPower, TheFourthGameFillsASegmentAndNothingMore)
{
    think(4);
    open();
    driver->see("#reward");
    driver->gone("#reward");
    EXPECT_EQ(thinking()->sessionGamesCompleted, 0);
    open();
    EXPECT_FALSE(Finger::findNamed(stage(), "reward"));
}

TEST_F(BrainPower, TheTwentiethBringsATrophyAndTheFortiethStars)
{
    think(20);
    open();
    driver->see("#check", 30);
    driver->wait(1);
    driver->see("Bright Start");
    driver->tap("#check");
    driver->gone("#reward");
    EXPECT_TRUE(thinking()->checkNewTrophy());
    EXPECT_TRUE(thinking()->getMissedTrophies().empty());

    think(20);
    int stars = thinking()->getNumThinkingStars(), bonus = thinking()->bonusStars;
    open();
    driver->see("#check", 30);
    driver->wait(1);
    driver->see(std::to_string(stars - bonus));
    driver->tap("#check");
    driver->gone("#reward");
    driver->see(std::to_string(stars));
}

TEST_F(BrainPower, ATrophyThatWasNeverShownComesAtTheNextVisitOnce)
{
    think(20);
    thinking()->resetSessionInfo(); // as after a restart
    open();
    driver->see("#check", 30);
    driver->pressBack();
    driver->see("#brainPower");
    open();
    EXPECT_FALSE(Finger::findNamed(stage(), "reward"));
}

TEST_F(BrainPower, TheLoadingSceneWaitsForItsTimeAndItsAnimation)
{
    Director::getInstance()->replaceScene(
        ThinkingLoadingScene::createScene(ThinkingPracticeScene::createScene, 6, 0.2f));
    driver->wait(1);
    driver->wait(4.5f);
    EXPECT_EQ(stage()->getName(), "ThinkingLoadingScene");
    driver->wait(1);
    EXPECT_EQ(stage()->getName(), "ThinkingPracticeScene");
}
