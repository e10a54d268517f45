#include "thinking/thinking_practice_scene.h"

#include <unistd.h>

#include "app/game_manager_cc.h"
#include "tests/gamekit/played_game.h"
#include "thinking/area/thinking_game_type_icon.h"
#include "thinking/area/thinking_recommended_game_icon.h"
#include "thinking/earlier/thinking_loading_scene.h"
#include "thinking/popups/thinking_game_info_popup_stage_icon.h"
#include "thinking/thinking_loading.h"
#include "thinking/thinking_manager.h"
#include "users/user_manager_cc.h"

class BrainPower : public PlayedGame
{
protected:
    void SetUp() override { restart(); }
    void TearDown() override
    {
        driver = nullptr;
        std::filesystem::remove_all(home);
    }
    void restart()
    {
        launch({.home = home, .language = "en"});
        driver->startGame("Sudoku"); // makes a child, if there is none
        driver->goHome();
    }
    void open()
    {
        AppController::getInstance()->replaceScene(ThinkingPracticeScene::createScene);
        driver->wait(2);
    }
    void openPopup(const VeskGameInfoCC* game)
    {
        open();
        auto* list = static_cast<ScrollView*>(Finger::findNamed(stage(), "_gameScrollView"));
        for (float percent = 5; at(Finger::findNamed(stage(), game->gameName)).y < 300; percent += 5)
            list->jumpToPercent(percent);
        driver->tap("#" + game->gameName);
        driver->wait(1);
    }
    void winAndPress(const std::string& button)
    {
        driver->wait(1);
        EXPECT_TRUE(Director::getInstance()->getEventDispatcher()->isBlocked()) << "by the loading cover";
        driver->getSolver().solveAll();
        driver->see(button);
        driver->wait(1);
        driver->tap(button);
    }
    static int countFreeStages()
    {
        return int(std::ranges::count_if(Finger::findAll<ThinkingGameInfoPopupStageIcon>(stage()),
                                         [](auto* icon) { return icon->isTouchEnabled(); }));
    }
    void think(int count, bool cleared = false)
    {
        for (int i = 1; i <= count; ++i) {
            UserManagerCC::getInstance()->gameStarted(getGame()->gameName, 1, GameModeEnum::brainPower);
            thinking()->gameStart(getGame()->gameName, 1);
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

    GameManagerCC* games = GameManagerCC::shared();
    std::string home = testing::TempDir() + "davadade-brain-" + std::to_string(getpid()) + "/";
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

TEST_F(BrainPower, TwoWonStagesOutlastTheAppAndBelongToOneChild)
{
    openPopup(getGame());
    EXPECT_EQ(countFreeStages(), 1);
    driver->tap("#start");
    winAndPress("#next");
    winAndPress("#done");
    driver->wait(2);
    EXPECT_EQ(countFreeStages(), 3);

    restart();
    openPopup(getGame());
    EXPECT_EQ(countFreeStages(), 3);
    driver->tap("#close");
    driver->see("2/12");
    EXPECT_EQ(thinking()->getNumThinkingStars(), 2);

    auto* children = UserManagerCC::getInstance();
    children->chooseNewUser();
    children->getCurrentUserInfo()->user.name = "Ben";
    ASSERT_EQ(children->registerUser(children->getCurrentUserInfo(), false, true), 0);
    openPopup(getGame());
    EXPECT_EQ(countFreeStages(), 1);
    EXPECT_EQ(thinking()->getNumThinkingStars(), 0);
}

TEST_F(BrainPower, ASecondTapOnTheCrossOpensNothing)
{
    openPopup(getGame());
    Vec2 cross = driver->getPointOf("#close");
    for (int tap = 0; tap < 2; ++tap) {
        driver->tap(cross);
        driver->wait(0.2f);
    }
    driver->wait(2);
    EXPECT_EQ(stage()->getName(), "ThinkingPracticeScene");
}

TEST_F(BrainPower, EveryGameHasTwelveStagesAndWinningTheLastFinishesIt)
{
    ASSERT_EQ(games->getAllThinkingGameInfo().size(), 9u);
    for (VeskGameInfoCC* game : games->getAllThinkingGameInfo()) {
        SCOPED_TRACE(game->gameName);
        for (int level = 1; level < 12; ++level) thinking()->setGameClear(game->gameName, level);
        thinking()->reset(); // no reward comes between
        openPopup(game);
        EXPECT_EQ(countFreeStages(), 12);
        EXPECT_LT(driver->getPointOf("#stage12").x, 1800) << "the lit stage is on the panel";
        driver->tap("#stage12");
        winAndPress("#done");
        driver->wait(2);
        EXPECT_TRUE(thinking()->isStageAllClear(game->gameName));
    }
}

TEST_F(BrainPower, TheBackKeyJustAfterStartLeavesNoGameHalfBegun)
{
    for (float seconds : {0.f, 0.1f, 0.2f, 0.25f, 0.3f, 0.5f, 1.5f}) {
        SCOPED_TRACE(seconds);
        openPopup(getGame());
        driver->tap("#start");
        driver->wait(seconds);
        driver->pressBack();
        driver->wait(5);
        bool hasBegun = seconds >= 0.3f;
        ASSERT_EQ(AppController::getInstance()->getIsInGame(), hasBegun);
        driver->see(hasBegun ? "Lv. 1" : "#brainPower");
        driver->goHome();
    }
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
    Vec2 shift = at(Finger::findNamed(stage(), "trophies")->getParent()) - at(Finger::findNamed(stage(), "collection"));
    EXPECT_LT(shift.length(), 1) << "from the bar's own counter";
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
    restart();
    open();
    driver->see("#check", 30);
    driver->pressBack();
    driver->see("#brainPower");
    open();
    EXPECT_FALSE(Finger::findNamed(stage(), "reward"));
}

TEST_F(BrainPower, TheLoadingViewFadesInAsItsAnimationBegins)
{
    auto* view = make<ThinkingLoading>();
    stage()->addChild(view);
    auto* skeleton = Finger::findAll<Skeleton>(view).at(0);
    skeleton->setTimeScale(0);
    driver->wait(0.1f);
    Rect shown = skeleton->getPoseBoundingBox();
    view->show({}, false);
    driver->wait(0.1f);
    EXPECT_EQ(skeleton->getPoseBoundingBox(), shown);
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
