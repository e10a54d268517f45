#include "aipractice/ai_practice_manager.h"
#include "app/app_controller.h"
#include "app/game_controller.h"
#include "app/game_manager_cc.h"
#include "foundation/format_text.h"
#include "rewards/complete_scene_practice.h"
#include "rewards/count_view.h"
#include "rewards/mission_collection_cc.h"
#include "rewards/missions/daily_map_item.h"
#include "rewards/missions/mission_scene.h"
#include "rewards/tally_view.h"
#include "tools/play/entries.h"
#include "ui/place.h"
#include "users/user_manager_cc.h"

static AppController* app()
{
    return AppController::getInstance();
}

// On the packaged missions' maps. The later ones have been cleared before.
static Node* openCountingMissions()
{
    const std::vector<std::pair<const char*, int>> maps{{"tutorial", 5}, {"pond", 4}, {"wood", 6},
                                                        {"beach", 6},    {"", 7},     {"snow", 8},
                                                        {"desert", 8},   {"sea", 9},  {"space", 9}};
    std::string table, file = Files::getInstance()->getWritablePath() + "counting_missions.csv";
    for (int i = 0; i < int(maps.size()); ++i) {
        for (int stage = 0; stage < maps[i].second; ++stage)
            table += formatText("%d,,%d,,,%s,counting,1\n", i + 1, i / 2, maps[i].first);
        for (int clear = 3; clear < i; ++clear) UserManagerCC::getInstance()->missionCompleted(std::to_string(i + 1));
    }
    Files::getInstance()->writeString(table, file);
    MissionCollectionCC::sharedCollection()->loadMissionCollectionFromCSV(file);
    app()->replaceScene(MissionScene::createScene);
    return nullptr;
}

static void whenCountingRuns(GameModeEnum mode, std::function<void()> step)
{
    app()->setCurrentGameMode(mode);
    app()->startGame("Counting", 1);
    app()->gameRootScene->runAction(act::sequence({act::delay(2), act::call(std::move(step))}));
}

// A child's first adaptive practice, which has just ended
static std::function<Node*()> finishPractice(AIPracticeType type, int gauge, int rings)
{
    return [=]() -> Node* {
        whenCountingRuns(GameModeEnum::aiPractice, [=] {
            auto* practice = AIPracticeManager::getInstance();
            practice->setBasicGauge(AIOperationType::addSub, gauge);
            practice->gameStart(type, AIOperationType::addSub);
            for (int i = 0; i < rings; ++i) practice->onProblemSolve();
            GameController::getInstance()->responder->onGameComplete();
        });
        return nullptr;
    };
}

static Node* startCountingAsBrainPower()
{
    app()->setCurrentGameMode(GameModeEnum::brainPower);
    app()->startThinkingGame(GameManagerCC::shared()->getGameInfo("Counting"), 1);
    return nullptr;
}

static Node* showPracticeStars()
{
    whenCountingRuns(GameModeEnum::none, [] {
        constexpr int kStars = 15;
        auto* responder = GameController::getInstance()->responder;
        responder->onBeginWithTotalProblems(kStars);
        for (int i = 0; i < kStars; ++i) {
            responder->gameState->onReady();
            responder->gameState->onCorrect();
            responder->gameState->onNextProblem();
        }
        app()->gameRootScene->addChild(CompleteScenePractice::createScene());
    });
    return nullptr;
}

static Node* createCountAndTally()
{
    auto* page = ColorLayer::create({183, 229, 123});
    place(page, CountView::create(CountViewAlign::center), {1024, 1200})->setCount(1100);
    auto* rider = place(page, TallyView::create(), {700, 600});
    rider->setCostumeAndVehicle(3, 1);
    rider->startAnimate();
    place(page, TallyView::create(), {1350, 600})->setVehicleOnly(2);
    return page;
}

// A game, a gift and a monster: past, current and to come
static Node* createDailyMapItems()
{
    auto* page = ColorLayer::create({183, 229, 123});
    for (int column = 0; column < 3; ++column) {
        auto add = [&](float y) { return place(page, DailyMapItem::create(), {500.f + 500 * float(column), y}); };
        auto *game = add(1200), *gift = add(800), *monster = add(300);
        game->setupGame("counting", 1);
        gift->setupTreasure();
        monster->setupMonster("A.M.2");
        for (DailyMapItem* item : {game, gift, monster}) {
            column == 0 ? item->setPast(true) : column == 1 ? item->setCurrent() : item->setFuture();
            if (column == 1) item->appear();
        }
    }
    return page;
}

static const MoreScenes scenes({{"CountingMissions", openCountingMissions},
                                {"AIResultFullGauge", finishPractice(AIPracticeType::basic, 9, 8)},
                                {"AIResultSpecialPrize", finishPractice(AIPracticeType::basic, 0, 7)},
                                {"AIResultTimed", finishPractice(AIPracticeType::timed, 0, 25)},
                                {"CountingAsBrainPower", startCountingAsBrainPower},
                                {"PracticeStars", showPracticeStars},
                                {"CountAndTally", createCountAndTally},
                                {"DailyMapItems", createDailyMapItems}});
