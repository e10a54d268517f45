#include "menus/mode_selection_scene3.h"

#include "foundation/language_manager.h"
#include "menus/earlier/advanced_mode_selection_scene.h"
#include "menus/modes/mode_selection_scene2.h"
#include "tests/menus/running_app.h"

class MainMenuTest : public RunningApp
{
protected:
    void openAt(int level, Scene* (*createScene)() = ModeSelectionScene3::createScene)
    {
        child().dailyInfo.dailyLevel = level;
        open(createScene);
    }
    GameModeEnum tapForMode(const std::string& tile)
    {
        Rect box = StageView::getWorldBox(driver->see(tile));
        driver->tap(box.center());
        return app->getCurrentGameMode();
    }
};

TEST_F(MainMenuTest, EachTileSetsItsMode)
{
    using enum GameModeEnum;
    for (auto [tile, mode] : {std::pair{"#daily", daily},
                              {"#freeChoice", freeChoice},
                              {"#monsters", monsterCollection},
                              {"#brainPower", brainPower},
                              {"#aiPractice", aiPractice}}) {
        openAt(3);
        EXPECT_EQ(tapForMode(tile), mode) << tile;
        driver->wait(1);
    }
}

TEST_F(MainMenuTest, ModesOpenWithTheLevel)
{
    openAt(2);
    EXPECT_EQ(tapForMode("#aiPractice"), GameModeEnum::none);
    openAt(4);
    EXPECT_FALSE(sees("#lock"));
    EXPECT_EQ(tapForScene("#mission"), "MissionChallengeChoiceScene");
    EXPECT_EQ(tapForMode("#challenge"), GameModeEnum::none);
    openAt(5);
    tapForScene("#mission");
    EXPECT_EQ(tapForScene("#challenge"), "PracticeChoiceScene");
}

TEST_F(MainMenuTest, TheAdaptivePracticeLeadsBackHere)
{
    openAt(5);
    EXPECT_EQ(tapForScene("#aiPractice"), "AIPracticeSceneV2");
    EXPECT_EQ(tapForScene("#back"), "ModeSelectionScene3");
    EXPECT_EQ(tapForScene("#freeChoice"), "FreeChoiceScene");
}

TEST_F(MainMenuTest, InFrenchTheTileLeadsStraightToTheMissions)
{
    LanguageManager::getInstance()->changeLanguage(LanguageManager::getLanguageType("fr"));
    openAt(5);
    EXPECT_EQ(tapForMode("#mission"), GameModeEnum::mission);
}

TEST_F(MainMenuTest, TilesDropOnlyTheFirstTime)
{
    for (bool inPlace : {false, true}) {
        Director::getInstance()->replaceScene(ModeSelectionScene3::createScene());
        driver->wait(0.05f);
        EXPECT_EQ(sees("#daily"), inPlace);
        driver->wait(1.5f);
        EXPECT_TRUE(sees("#daily"));
    }
}

TEST_F(MainMenuTest, NoFingerStopsAFallingTile)
{
    Director::getInstance()->replaceScene(ModeSelectionScene3::createScene());
    constexpr Vec2 kBrainPower{1676, 1040};
    for (int i = 0; i < 6; ++i) {
        driver->wait(0.05f);
        driver->drag(kBrainPower, kBrainPower - Vec2(0, 300), 0.1f);
    }
    driver->wait(1);
    EXPECT_LT(driver->getPointOf("#brainPower").distance(kBrainPower), 1);
    EXPECT_EQ(tapForMode("#brainPower"), GameModeEnum::brainPower);
}

TEST_F(MainMenuTest, ATileOpensAsSoonAsItLies)
{
    child().dailyInfo.dailyLevel = 3;
    Director::getInstance()->replaceScene(ModeSelectionScene3::createScene());
    auto tiles = driver->see("#brainPower")->getParent()->getChildren();
    auto lies = [](auto& tile) { return tile->getNumberOfRunningActions() == 0; };
    while (std::ranges::none_of(tiles, lies)) driver->wait(0.02f);
    ASSERT_FALSE(std::ranges::all_of(tiles, lies));
    driver->tap(StageView::getWorldBox(*std::ranges::find_if(tiles, lies)).center());
    EXPECT_NE(app->getCurrentGameMode(), GameModeEnum::none);
}

TEST_F(MainMenuTest, TheEarlierMenuGrowsWithTheLevel)
{
    for (auto [level, practice, challenge] : {std::tuple{2, false, false}, {3, true, false}, {5, true, true}}) {
        openAt(level, ModeSelectionScene2::createScene);
        EXPECT_EQ(sees("#aiPractice"), practice) << level;
        EXPECT_EQ(sees("#challenge"), challenge) << level;
    }
}

TEST_F(MainMenuTest, ThePresentedTileGoesBackToItsPlace)
{
    openAt(3, ModeSelectionScene2::createScene);
    Vec2 place = driver->getPointOf("#aiPractice");
    Director::getInstance()->getRunningScene()->getChildByName<ModeSelectionScene2>("layer")->showAIFirstAnimation();
    driver->tap(place); // too early
    driver->wait(3);
    driver->see("Here are problems made just for you!", 0);
    driver->tap(place);
    driver->gone("#aiFirst", 2);
    EXPECT_LT(driver->getPointOf("#aiPractice").distance(place), 0.1f);
    EXPECT_EQ(tapForMode("#aiPractice"), GameModeEnum::aiPractice);
}

TEST_F(MainMenuTest, TheAdvancedMenusCardsWorkAfterAReturn)
{
    openAt(5, AdvancedModeSelectionScene::createScene);
    EXPECT_EQ(tapForScene("#challenge"), "PracticeChallengeScene");
    EXPECT_EQ(tapForScene("#back"), "AdvancedModeSelectionScene");
    EXPECT_EQ(tapForScene("#choice"), "PracticeChoiceScene");
    EXPECT_EQ(app->getCurrentGameMode(), GameModeEnum::practiceChoice);
}
