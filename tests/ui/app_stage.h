#pragma once

#include "tests/engine/scene/stage.h"
#include "ui/vesk_layer.h"

// A scene of the app with its base layer, and the keys that it gets.
class AppStage : public Stage
{
protected:
    struct Screen : VeskLayer {
        void backKeyPressed() override { ++backKeys; }
        void onResume() override { ++resumes; }
        int backKeys = 0, resumes = 0;
    };

    void SetUp() override
    {
        Stage::SetUp();
        screen = make<Screen>();
        scene->addChild(screen);
    }
    void TearDown() override
    {
        screen = nullptr;
        Stage::TearDown();
    }

    void pressBack() { director->getEventDispatcher()->dispatchKeyReleased(Key::back); }

    Ref<Screen> screen;
};
