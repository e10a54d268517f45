#include "tests/engine/scene/stage.h"

class ActionsTest : public SceneStage
{
protected:
    void SetUp() override
    {
        SceneStage::SetUp();
        node = Node::create();
        scene->addChild(node);
    }
    Ref<Node> node;
};

TEST_F(ActionsTest, NothingHappensInsideTheCall)
{
    bool called = false;
    node->runAction(act::call([&] { called = true; }));
    EXPECT_FALSE(called);
    frame();
    EXPECT_TRUE(called);
    EXPECT_EQ(node->getNumberOfRunningActions(), 0);
}

TEST_F(ActionsTest, RelativeMovesAddUp)
{
    node->runAction(act::moveBy(1, {100, 0}));
    node->runAction(act::moveBy(0.5f, {0, 60}));
    node->runAction(act::jumpBy(1, {10, 0}, 50, 3));
    wait(1.1f);
    EXPECT_NEAR(node->getPosition().x, 110, 0.01f);
    EXPECT_NEAR(node->getPosition().y, 60, 0.01f);
}

TEST_F(ActionsTest, EndsExactlyOnTarget)
{
    struct Case {
        const char* what;
        Ref<Action> action;
        std::function<float()> value;
        float end;
    } cases[] = {
        {"move", act::moveTo(0.37f, {33.3f, 0}), [&] { return node->getPositionX(); }, 33.3f},
        {"eased move", ease::backOut(act::moveTo(0.37f, {33.3f, 0})), [&] { return node->getPositionX(); }, 33.3f},
        {"scale", act::scaleTo(0.1f, 1.7f), [&] { return node->getScale(); }, 1.7f},
        {"fade at once", act::fadeTo(0, 40), [&] { return float(node->getOpacity()); }, 40},
        {"eased sequence", ease::in(act::sequence({act::moveBy(0.2f, {0, 5}), act::moveTo(0.2f, {7, 7})}), 3),
         [&] { return node->getPositionX(); }, 7},
        {"shorter way round", act::sequence({act::rotateTo(0, 315), act::rotateTo(0.2f, 0)}),
         [&] { return node->getRotation(); }, 0},
    };
    for (auto& c : cases) {
        node->runAction(c.action);
        wait(0.6f);
        EXPECT_EQ(c.value(), c.end) << c.what;
    }
}

TEST_F(ActionsTest, ALongFrameRunsEveryStepThatFellDue)
{
    std::string story;
    auto say = [&](const char* word) { return act::call([&story, word] { story += word; }); };
    node->runAction(act::sequence({act::delay(0.1f), say("a"), act::delay(0.2f), say("b"), act::delay(1), say("c")}));
    frame();
    frame(0.5f);
    EXPECT_EQ(story, "ab");
    frame(0.9f);
    EXPECT_EQ(story, "abc");
}

TEST_F(ActionsTest, ACallMayEndItsOwnSequenceAndFreeItsNode)
{
    int after = 0;
    node->runAction(act::sequence({act::call([&] { node->stopAllActions(); }), act::call([&] { ++after; })}));
    frame();
    auto* gone = Node::create();
    scene->addChild(gone);
    gone->runAction(act::sequence({act::call([gone] { gone->removeFromParent(); }), act::call([&] { ++after; })}));
    frame();
    EXPECT_EQ(after, 0);
}

TEST_F(ActionsTest, RepeatsAndTags)
{
    int calls = 0;
    auto* blinkEach = act::sequence({act::delay(0.1f), act::call([&] { ++calls; })});
    auto* forever = act::repeatForever(blinkEach);
    forever->setTag(0);
    node->runAction(forever);
    node->runAction(act::delay(100)); // untagged: not what tag 0 means
    wait(1.02f);
    EXPECT_EQ(calls, 10);
    node->stopActionByTag(0);
    EXPECT_EQ(node->getNumberOfRunningActions(), 1);
    EXPECT_EQ(node->getActionByTag(0), nullptr);
    node->stopAllActions();
    calls = 0;
    node->runAction(act::repeat(act::call([&] { ++calls; }), 4));
    frame();
    EXPECT_EQ(calls, 4);
}

TEST_F(ActionsTest, AKeptActionStartsAfresh)
{
    Ref<Action> hop = act::moveBy(0.1f, {10, 0});
    node->runAction(hop);
    wait(0.2f);
    node->runAction(hop);
    wait(0.2f);
    EXPECT_NEAR(node->getPositionX(), 20, 1e-3);
    node->runAction(hop->reverse());
    wait(0.2f);
    EXPECT_NEAR(node->getPositionX(), 10, 1e-3);
}

TEST_F(ActionsTest, AnActionMayStartItselfAnew)
{
    std::string story;
    Ref<Action> round;
    auto say = [&](const char* word) { return act::call([&story, word] { story += word; }); };
    auto again = act::call([&] {
        if (story.size() < 9) node->runAction(round);
    });
    round = act::sequence({say("a"), act::delay(0.1f), say("b"), act::spawn({again, say("c")}), say("d")});
    node->runAction(round);
    wait(1);
    EXPECT_EQ(story, "abababababcd");
    round = nullptr;
}

TEST_F(ActionsTest, CurvesBeginAndEndInPlaceAndPassTheirMiddle)
{
    struct Case {
        const char* name;
        Action* (*ease)(Action*);
        float middle;
    } cases[] = {
        {"sine in", ease::sineIn, 0.293f},
        {"sine out", ease::sineOut, 0.707f},
        {"sine in-out", ease::sineInOut, 0.5f},
        {"cubic out", ease::cubicOut, 0.875f},
        {"bounce out", ease::bounceOut, 0.766f},
        {"bounce in", ease::bounceIn, 0.234f},
        {"back out", ease::backOut, 1.088f},
        {"back in", ease::backIn, -0.088f},
        {"exponential out", ease::exponentialOut, 0.969f},
        {"circle", ease::circleInOut, 0.5f},
        {"quartic", ease::quartIn, 0.0625f},
    };
    for (auto& c : cases) {
        Action* move = c.ease(act::moveTo(1, {1, 0}));
        node->setPosition(0, 0);
        move->start(node);
        move->update(0.5f);
        EXPECT_NEAR(node->getPositionX(), c.middle, 0.002f) << c.name;
        move->update(1);
        EXPECT_EQ(node->getPositionX(), 1) << c.name;
    }
}
