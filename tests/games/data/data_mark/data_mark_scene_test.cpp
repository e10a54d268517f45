#include "games/data/data_mark/data_mark_scene.h"

#include "gamekit/input/answer_box.h"
#include "gamekit/input/problem_sub_node.h"
#include "tests/gamekit/played_game.h"

using HalvoGameCommon::DataMark::DataMarkScene;

class DataMarkSceneTest : public PlayedGame
{
protected:
    void SetUp() override
    {
        start("DataMark", 1, 1);
        game = all<DataMarkScene>().at(0);
    }
    void tap(const std::string& name, int times = 1)
    {
        for (int i = 0; i < times; ++i) driver->tap(at(named(name)));
    }
    void completeChart()
    {
        const auto& items = game->getProblem().graphItems;
        for (size_t i = 0; i < items.size(); ++i) tap("add" + std::to_string(i + 1), items[i].count);
        tap("done");
    }

    DataMarkScene* game = nullptr;
};

TEST_F(DataMarkSceneTest, MarksStayInTheChartAndAWrongOneIsShaken)
{
    tap("subtract1");
    EXPECT_EQ(game->getMarks(0), 0);
    tap("add1", 12);
    EXPECT_EQ(game->getMarks(0), 10);
    tap("done");
    Node* screen = Director::getInstance()->getRunningScene();
    EXPECT_TRUE(screen->getChildByName("wrong"));
    driver->wait(1.5);
    EXPECT_FALSE(screen->getChildByName("wrong"));
    EXPECT_NEAR(screen->getPosition().x, 0, 0.1);
    EXPECT_EQ(game->getStage(), DataMarkScene::Stage::table);
    EXPECT_EQ(misses(), 0);
}

TEST_F(DataMarkSceneTest, ARightChartCantBeSpoiled)
{
    completeChart();
    tap("add1");
    tap("done");
    driver->wait(2);
    EXPECT_EQ(game->getMarks(0), game->getProblem().graphItems[0].count);
    EXPECT_EQ(game->getStage(), DataMarkScene::Stage::numbers);
}

TEST_F(DataMarkSceneTest, NoKeypadOpensForAQuestionThatIsStillSlidingIn)
{
    completeChart();
    driver->wait(1);
    const Node* box = all<ProblemSubNode>().at(0)->getAnswerBox();
    driver->tap(at(box));
    driver->wait(0.5f);
    EXPECT_FALSE(game->isPadShown());
    driver->tap(at(box));
    EXPECT_TRUE(game->isPadShown());
}

TEST_F(DataMarkSceneTest, OnAPhoneAFingerMayLandAboveItsButtonButNotOnThePicture)
{
    constexpr Vec2 kThreeMillimeters{0, 80};
    launch({.size = {1280, 720}, .dpi = 320});
    driver->startGame("DataMark", 4);
    driver->wait(1);
    game = all<DataMarkScene>().at(0);
    driver->tap(at(named("add1")) + kThreeMillimeters);
    driver->tap(at(named("add1")) + kThreeMillimeters);
    EXPECT_EQ(game->getMarks(0), 2);
    driver->tap(at(named("subtract1")) - kThreeMillimeters);
    EXPECT_EQ(game->getMarks(0), 1);
    driver->tap(at(named("icon1")) + Vec2(0, 50));
    driver->tap(at(named("icon1")) - Vec2(0, 50));
    EXPECT_EQ(game->getMarks(0), 1);
}

TEST_F(DataMarkSceneTest, OnAPhoneTheKeypadLeavesItsQuestionToBeRead)
{
    for (bool leftHanded : {false, true}) {
        launch({.size = {2400, 1080}, .dpi = 420, .language = "en", .leftHanded = leftHanded});
        driver->startGame("DataMark", 4);
        game = all<DataMarkScene>().at(0);
        for (int moves = 0; moves < 50 && !game->isTableLocked(); ++moves) driver->getSolver().step();
        driver->wait(1.5);
        ASSERT_EQ(all<ProblemSubNode>().size(), 2u);
        for (ProblemSubNode* question : all<ProblemSubNode>()) {
            driver->tap(at(question->getAnswerBox()));
            driver->wait(0.3f);
            Rect pad = StageView::getWorldBox(named("key5")->getParent());
            EXPECT_FALSE(pad.intersects(StageView::getWorldBox(question->getAnswerBox())));
            EXPECT_FALSE(pad.intersects(StageView::getWorldBox(question->getContentNode(0))));
            driver->tap(Vec2(20, 20));
        }
    }
}
