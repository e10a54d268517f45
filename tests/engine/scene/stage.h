#pragma once

#include <gtest/gtest.h>

#include "engine/engine.h"
#include "engine/scene/touch_screen.h"

// A director with a scene on the stage, and time that the test moves.
class SceneStage : public testing::Test
{
protected:
    void SetUp() override
    {
        scene = Scene::create();
        director->runScene(scene);
        frame();
    }
    void TearDown() override
    {
        scene = nullptr;
        director->reset();
    }

    void frame(float seconds = 1 / 60.f) { director->runFrame(seconds); }
    void wait(float seconds)
    {
        for (int frames = int(seconds * 60 + 0.5f); frames > 0; --frames) frame();
    }
    void tap(Vec2 point)
    {
        finger.press(0, point);
        finger.release(0, point);
    }

    Director* director = Director::getInstance();
    Ref<Scene> scene;
    TouchScreen finger;
};
