#include "aipractice/ai_practice_manager.h"
#include "app/app_controller.h"
#include "app/game_controller.h"
#include "rewards/earlier/complete_scene_practice.h"
#include "rewards/earlier/count_view.h"
#include "rewards/earlier/daily_map_item.h"
#include "rewards/earlier/tally_view.h"
#include "tools/play/entries.h"
#include "ui/place.h"

static AppController* app()
{
    return AppController::getInstance();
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

static const MoreScenes scenes({{"AIResultFullGauge", finishPractice(AIPracticeType::basic, 9, 8)},
                                {"AIResultSpecialPrize", finishPractice(AIPracticeType::basic, 0, 7)},
                                {"AIResultTimed", finishPractice(AIPracticeType::timed, 0, 25)},
                                {"PracticeStars", showPracticeStars},
                                {"CountAndTally", createCountAndTally},
                                {"DailyMapItems", createDailyMapItems}});
