#pragma once

#include <functional>

#include "engine/scene/transition.h"

// Into a brain-power game. So far without anything to look at meanwhile.
class ThinkingTransitionFade : public TransitionScene
{
public:
    static ThinkingTransitionFade* create(float duration, Scene* incoming)
    {
        return make<ThinkingTransitionFade>(duration, incoming);
    }

    void onEnter() override
    {
        TransitionScene::onEnter();
        runAction(act::sequence({act::delay(getDuration()), act::call([this] { finish(); })}));
    }
    void onExit() override
    {
        TransitionScene::onExit();
        if (onExitCallback) onExitCallback();
    }

    std::function<void()> onExitCallback;
};
