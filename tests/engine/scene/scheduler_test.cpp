#include "tests/engine/scene/stage.h"

using SchedulerTest = SceneStage;

TEST_F(SchedulerTest, RepeatsOnceMoreThanTold)
{
    int calls = 0;
    scene->schedule([&](float) { ++calls; }, "k", 0.1f, 5);
    wait(0.05f);
    EXPECT_EQ(calls, 0); // the first call comes after the interval
    wait(3);
    EXPECT_EQ(calls, 6);
    EXPECT_FALSE(scene->isScheduled("k"));
}

TEST_F(SchedulerTest, IntervalsCatchUpAndAddUpToRealTime)
{
    float sum = 0;
    int calls = 0;
    scene->schedule(
        [&](float seconds) {
            sum += seconds;
            ++calls;
        },
        "k", 0.25f);
    frame(1.1f);
    EXPECT_EQ(calls, 4);
    frame(0.15f);
    EXPECT_EQ(calls, 5);
    EXPECT_NEAR(sum, 1.25f, 1e-4);
}

TEST_F(SchedulerTest, AKeyThatIsScheduledRunsOnUnchanged)
{
    std::string story;
    scene->scheduleOnce([&](float) { story += "first "; }, 0.2f, "k");
    wait(0.15f);
    scene->scheduleOnce([&](float) { story += "second "; }, 0.2f, "k");
    wait(0.1f);
    EXPECT_EQ(story, "first ");
}

TEST_F(SchedulerTest, ACallbackMaySetItsOwnKeyAnewAndFreeItsNode)
{
    int calls = 0;
    std::function<void(float)> again = [&](float) {
        if (++calls < 3) scene->scheduleOnce(again, 0, "k");
    };
    scene->scheduleOnce(again, 0, "k");
    frame();
    EXPECT_EQ(calls, 1); // 0 seconds is the next frame, not this one
    wait(0.1f);
    EXPECT_EQ(calls, 3);

    auto* node = Node::create();
    scene->addChild(node);
    node->schedule([&, node](float) { node->removeFromParent(); }, "k");
    frame();
    EXPECT_EQ(scene->getChildrenCount(), 0);
}

TEST_F(SchedulerTest, QueuedFunctionsNeverRunInsideTheCall)
{
    std::string story;
    auto* scheduler = director->getScheduler();
    scheduler->performOnMainThread([&] {
        story += "a";
        scheduler->performOnMainThread([&] { story += "c"; });
    });
    scheduler->performOnMainThread([&] { story += "b"; });
    EXPECT_EQ(story, "");
    frame();
    EXPECT_EQ(story, "ab");
    frame();
    EXPECT_EQ(story, "abc");
}

TEST_F(SchedulerTest, WhatAForgottenFunctionHeldMayQueueAnotherAsItGoes)
{
    auto* scheduler = director->getScheduler();
    bool ran = false;
    std::shared_ptr<void> held(nullptr, [&](void*) { scheduler->performOnMainThread([&] { ran = true; }); });
    scheduler->performOnMainThread([held = std::move(held)] {});
    scheduler->clear();
    frame();
    EXPECT_TRUE(ran);
}
