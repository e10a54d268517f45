#include "games/measuring/ruler_count/ruler_count_scene.h"

#include "gamekit/halvo_game_scene.h"
#include "gamekit/input/answer_box.h"
#include "gamekit/param_manager.h"
#include "games/measuring/ruler_count/measuring_board.h"
#include "games/measuring/ruler_count/moving_object.h"
#include "tests/gamekit/played_game.h"

using namespace HalvoGameCommon;
using namespace HalvoGameCommon::RulerCount;

class RulerCountSceneTest : public PlayedGame
{
protected:
    static MeasuringBoard* board() { return all<MeasuringBoard>().at(0); }
    static Vec2 getNextSpot(MovingObject* object) { return board()->convertToWorldSpace(object->getNextSpot()); }
    void lay(MovingObject* object)
    {
        driver->drag(at(object), getNextSpot(object));
        driver->wait(0.8f);
    }
};

TEST_F(RulerCountSceneTest, AllUnitsOfARowSpanItsTarget)
{
    start("RulerCount", 1, 0);
    auto* params = ParamManager::getInstance();
    params->debugEnabled = params->worksheetTest = true;
    for (int level = 1; level <= 4; ++level)
        for (const ProblemStruct& problem : drawProblems(level)) {
            auto* made = MeasuringBoard::create({2048, 1536}, 300, problem);
            float length = made->getObjects().front()->getLength();
            EXPECT_EQ(made->getObjects().back()->getLength(), length) << problem.target;
            EXPECT_LE(length, problem.horizontal ? 1800 : problem.units.size() == 1 ? 600 : 400) << problem.target;
            if (!problem.horizontal) continue;
            EXPECT_EQ(made->getChildByName("target")->getContentSize().width, length) << problem.target;
        }
    params->debugEnabled = params->worksheetTest = false;
}

TEST_F(RulerCountSceneTest, HandsLeadThroughMeasuringToTheBox)
{
    start("RulerCount", 1, 0);
    MovingObject* object = board()->getChosen();
    EXPECT_GT(at(named("target")).y, 768) << "hidden sentences don't take the board with them";
    for (int tenths = 0; tenths < 52 && all<ClickHand>().empty(); ++tenths) driver->wait(0.1f);
    EXPECT_EQ(all<ClickHand>().size(), 1u);

    Vec2 first = getNextSpot(object);
    interruptDrag(at(object), first);
    EXPECT_EQ(getNextSpot(object), first) << "a cancelled touch lays nothing";
    while (!object->isDone()) {
        EXPECT_TRUE(all<AnswerBox>().empty());
        lay(object);
    }
    driver->wait(5);
    ASSERT_EQ(all<ClickHand>().size(), 1u);
    Vec2 box = at(all<AnswerBox>().at(0));
    EXPECT_LT(board()->convertToWorldSpace(all<ClickHand>()[0]->getPosition()).distance(box), 1);
    driver->tap(box);
    driver->wait(6);
    EXPECT_TRUE(all<ClickHand>().empty());
}

TEST_F(RulerCountSceneTest, TakingTheOtherObjectBeginsAnew)
{
    start("RulerCount", 3, 0);
    auto objects = board()->getObjects();
    Vec2 home = at(objects[0]), first = getNextSpot(objects[0]);
    driver->drag(home, first);
    driver->tap(at(objects[1])); // while the first is still snapping
    driver->wait(1);
    EXPECT_LT(at(objects[0]).distance(home), 1);
    EXPECT_EQ(getNextSpot(objects[0]), first);
    EXPECT_FALSE(objects[0]->getNextGuide()->isVisible());
    EXPECT_TRUE(objects[0]->isMovable());
}

TEST_F(RulerCountSceneTest, ASkipAfterTheRightAnswerSolvesNothingMore)
{
    launch({.debug = true});
    driver->startGame("RulerCount", 1);
    while (!board()->getChosen()->isDone()) lay(board()->getChosen());
    driver->wait(1);
    driver->getSolver().step();
    ASSERT_TRUE(all<ProblemSubNode>().at(0)->isSolved());
    driver->tap("#nSkipBtn");
    driver->tap("#nSkipBtn");
    driver->wait(4);
    EXPECT_EQ(state().getCurrentProblem(), 1);
}

TEST_F(RulerCountSceneTest, TheKeypadIsByTheWritingHandAndHidesNoWord)
{
    const std::vector<Driver::Options> devices{{.language = "fr"},
                                               {.language = "de", .leftHanded = true},
                                               {.size = {1920, 1080}, .dpi = 440, .language = "de"}};
    for (const Driver::Options& device : devices) {
        launch(device);
        driver->startGame("RulerCount", 3);
        Node* sentence = all<ProblemSubNode>().at(1)->getContentNode(0);
        driver->tap(at(all<AnswerBox>().at(1)));
        driver->wait(0.3f);
        Rect pad = StageView::getWorldBox(named("key5")->getParent());
        EXPECT_EQ(pad.midX() < 1024, device.leftHanded);
        EXPECT_FALSE(pad.intersects(StageView::getWorldBox(sentence)));
        EXPECT_GE(StageView::getWorldBox(sentence).minX(), 0);
    }
}
