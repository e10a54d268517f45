#include "app/app_controller.h"
#include "daily/earlier/daily_level_select_scene.h"
#include "daily/level_map.h"
#include "daily/notification.h"
#include "levelfinder/level_test_manager.h"
#include "tools/play/entries.h"

using ChoiceLayout = DailyLevelSelectScene::Layout;

static std::function<Node*()> overMap(Daily::Notification::Type type)
{
    return [type] {
        Scene* scene = Daily::LevelMap::createScene(0);
        Daily::Notification::show(scene->getChildByName("layer"), type, {});
        return scene;
    };
}

static std::function<Node*()> slideInChoice(ChoiceLayout layout, int failedTest = 0)
{
    return [=]() -> Node* {
        LevelTestManager::getInstance()->startTest(failedTest);
        if (failedTest) LevelTestManager::getInstance()->setResult(LevelTestResultEnum::failed);
        AppController::getInstance()->handleSlideInScene(DailyLevelSelectScene::createScene(layout));
        return nullptr;
    };
}

static const MoreScenes scenes({{"LevelMap", [] { return Daily::LevelMap::createScene(0); }},
                                {"DailyBreakTime", overMap(Daily::Notification::BreakTime)},
                                {"DailyLevelSelectScene", slideInChoice(ChoiceLayout::standard)},
                                {"DailyLevelSelectAdvanced", slideInChoice(ChoiceLayout::pelthornAdvanced)},
                                {"LevelResultPopup", slideInChoice(ChoiceLayout::standard, 3)}});
