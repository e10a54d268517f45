#include "games/data/data_sort/data_sort_scene.h"

#include "games/data/data_sort/fruit_object.h"
#include "tests/gamekit/played_game.h"

using namespace HalvoGameCommon::DataSort;
using DataSortSceneTest = PlayedGame;

TEST_F(DataSortSceneTest, TheHandShowsTheFirstDragUntilOneHasWorked)
{
    start("DataSort", 1, 3.2f);
    auto* game = all<DataSortScene>().at(0);
    ASSERT_TRUE(named("tutorialHand"));
    FruitObject* fruit = std::ranges::max(all<FruitObject>(), {}, &Node::getLocalZOrder);
    Vec2 home = fruit->getPosition(), column = game->getDropArea(fruit->getKind()).center();

    driver->drag(home, game->getDropArea(1 - fruit->getKind()).center());
    EXPECT_FALSE(named("tutorialHand"));
    driver->wait(3.2f);
    EXPECT_LT(fruit->getPosition().distance(home), 1);
    EXPECT_TRUE(named("tutorialHand"));

    interruptDrag(home, column);
    EXPECT_FALSE(fruit->isPlaced());
    driver->drag(at(fruit), at(named("icon" + std::to_string(fruit->getKind() + 1))));
    driver->wait(4);
    EXPECT_TRUE(fruit->isPlaced());
    EXPECT_FALSE(named("tutorialHand"));
}

TEST_F(DataSortSceneTest, AColumnDoesNotBlinkUnderTheNextDrag)
{
    start("DataSort", 2, 1);
    auto* game = all<DataSortScene>().at(0);
    auto fruits = all<FruitObject>();
    driver->drag(at(fruits[0]), game->getDropArea(fruits[0]->getKind()).center());
    driver->press(at(fruits.back()));
    for (int frame = 0; frame < 60; ++frame) {
        driver->moveTo(at(fruits.back()) + Vec2(0, frame % 2 ? 2 : -2));
        EXPECT_FALSE(named("guide"));
    }
}

TEST_F(DataSortSceneTest, DevelopersGoThroughAProblemByOneButton)
{
    Driver::Options options;
    options.debug = true;
    driver = std::make_unique<Driver>(std::make_unique<DavaDadeApplication>(), options);
    driver->startGame("DataSort", 2);
    auto* game = all<DataSortScene>().at(0);
    driver->tap("Move All Objects");
    for (auto stage : {DataSortScene::Stage::numbers, DataSortScene::Stage::choice}) {
        driver->wait(1);
        EXPECT_EQ(game->getStage(), stage);
        driver->tap("Next Question");
        driver->tap("Next Question");
        driver->wait(2);
    }
    driver->tap("Skip"); // it is solved already
    driver->wait(3);
    driver->see("2/2");
}
