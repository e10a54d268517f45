#include "app/app_controller.h"
#include "daily/earlier/daily_level_find_scene.h"
#include "levelfinder/level_finder_manager.h"
#include "onboarding/level_select_scene.h"
#include "tools/play/entries.h"

static AppController* app()
{
    return AppController::getInstance();
}

static void startPlacementTest(int)
{
    auto* test = LevelFinderManager::getInstance();
    test->setUserId(test->getUserId() + "+"); // one who hasn't begun it
    app()->setCurrentGameMode(GameModeEnum::levelFinder);
    app()->startLevelFinder();
}

static void startLevelTest(int level)
{
    Director::getInstance()->pushScene(DailyLevelFindScene::createScene()); // the end of a test leaves this too
    app()->setCurrentGameMode(GameModeEnum::levelTest);
    app()->startLevelTest(level);
}

static Node* slideInFirstLevelChoice()
{
    using Onboarding201910::LevelSelectScene;
    app()->handleSlideInScene(LevelSelectScene::createScene(LevelSelectScene::OverProfile));
    return nullptr;
}

static const MoreGames tests([] {
    return std::vector<GameEntry>{{"LevelFinder", {1}, startPlacementTest},
                                  {"leveltest", {1, 2, 3, 4, 5, 6, 7, 8}, startLevelTest}};
});
static const MoreScenes scenes({{"LevelSelectScene", slideInFirstLevelChoice}});
