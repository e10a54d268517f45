#include "engine/animation/timeline.h"

#include "engine/animation/editor_scene.h"
#include "engine/drawing/sprite.h"
#include "engine/scene/director.h"
#include "engine/scene/scene.h"
#include "tests/engine/services/writable_folder.h"

using namespace engine;

namespace
{

// A cannon that holds a copy of the ball's nodes.
const char* const kCannon = R"({
    "node": {"children": [
        {"name": "barrel", "kind": "sprite", "x": 5, "tag": 40, "width": 30, "height": 60, "visible": false},
        {"name": "nodeBall", "id": "ball", "children": [{"name": "shine", "id": "ball shine"}]}
    ]}
})";
const char* const kBall = R"({
    "node": {"id": "ball", "children": [{"id": "ball shine"}]},
    "timeline": {
        "speed": 0.5,
        "animations": {"charge": {"from": 0, "to": 30}, "shot": {"from": 30, "to": 60}},
        "nodes": {
            "ball": {"turn": [{"frame": 0, "to": 0}, {"frame": 30, "to": 90}, {"frame": 60, "to": 0}]},
            "ball shine": {"visible": [{"frame": 0, "to": 0, "ease": "hold"}, {"frame": 30, "to": 1}],
                           "y": [{"frame": 30, "to": 0}, {"frame": 60, "to": 60}]}
        }
    }
})";

class TimelineTest : public WritableFolder
{
protected:
    void SetUp() override
    {
        pack("cannon.csb", kCannon);
        pack("ball.csb", kBall);
        cannon = EditorScene::load("cannon.csb");
        ball = cannon->getChildByName("nodeBall");
        shine = ball->getChildByName("shine");
        scene->addChild(cannon);
        director->runScene(scene);
        director->runFrame(0);
    }
    void TearDown() override { director->reset(); }

    void start(Timeline* timeline)
    {
        ball->runAction(timeline);
        director->runFrame(0);
    }
    void run(float seconds) { director->runFrame(seconds); }

    Director* director = Director::getInstance();
    Ref<Scene> scene = Scene::create();
    Node *cannon = nullptr, *ball = nullptr, *shine = nullptr;
};

} // namespace

TEST_F(TimelineTest, ASceneKeepsWhatTheCodeReadsFromIt)
{
    auto* barrel = cannon->getChildByName<Sprite>("barrel");
    ASSERT_TRUE(barrel);
    EXPECT_EQ(barrel->getTag(), 40);
    EXPECT_EQ(barrel->getContentSize(), Size(30, 60));
    EXPECT_EQ(barrel->getAnchorPoint(), Vec2(0.5f, 0.5f));
    EXPECT_FALSE(barrel->isVisible());
    EXPECT_EQ(cannon->getChildren()[1], ball);
    EXPECT_NE(EditorScene::load("cannon.csb"), cannon);
    EXPECT_EQ(EditorScene::load("missing.csb"), nullptr);
    EXPECT_EQ(Timeline::load("missing.csb"), nullptr);
}

TEST_F(TimelineTest, MovesAnotherFilesNodesAndRunsOnAfterItsEnd)
{
    auto* timeline = Timeline::load("ball.csb");
    timeline->play("charge", false);
    start(timeline);
    EXPECT_FALSE(shine->isVisible());
    run(0.5f);
    EXPECT_FLOAT_EQ(ball->getRotation(), 45);
    run(0.6f);
    EXPECT_FLOAT_EQ(ball->getRotation(), 90);
    EXPECT_TRUE(shine->isVisible());

    ball->setRotation(1); // somebody else's turn now
    run(1);
    EXPECT_FLOAT_EQ(ball->getRotation(), 1);
    EXPECT_EQ(ball->getNumberOfRunningActions(), 1);
}

TEST_F(TimelineTest, IsSeenFromItsFirstFrameOn)
{
    auto* timeline = Timeline::load("ball.csb");
    timeline->play("shot", false);
    ball->runAction(timeline);
    EXPECT_FLOAT_EQ(ball->getRotation(), 90);
}

TEST_F(TimelineTest, LoopsARange)
{
    auto* timeline = Timeline::load("ball.csb");
    EXPECT_EQ(timeline->getStartFrame("shot"), 30);
    EXPECT_EQ(timeline->getEndFrame("shot"), 60);
    timeline->playAll(true);
    start(timeline);
    run(2.5f);
    EXPECT_FLOAT_EQ(ball->getRotation(), 45);
}

TEST_F(TimelineTest, AKeptOneShowsItsFrameOnWhateverItRunsOn)
{
    Ref<Timeline> timeline = Timeline::load("ball.csb");
    timeline->showFrame(45);
    start(timeline);
    run(1);
    EXPECT_FLOAT_EQ(ball->getRotation(), 45);
    EXPECT_FLOAT_EQ(shine->getPositionY(), 30);

    ball->stopAllActions();
    shine->setPositionY(7);
    shine->runAction(timeline);
    run(0);
    EXPECT_FLOAT_EQ(shine->getPositionY(), 30);
    EXPECT_FLOAT_EQ(ball->getRotation(), 45);
}

TEST_F(TimelineTest, ANodeThatNeverCameOnTheStageGoes)
{
    struct Witness : Object {
        explicit Witness(bool& gone) : gone(gone) { autorelease(); }
        ~Witness() override { gone = true; }
        bool& gone;
    };
    bool gone = false;
    Node* unused = EditorScene::load("ball.csb");
    unused->setUserObject(new Witness(gone));
    unused->runAction(Timeline::load("ball.csb"));
    run(0);
    EXPECT_TRUE(gone);
}
