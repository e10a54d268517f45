#pragma once

#include <functional>

#include "engine/engine.h"
#include "engine/scene/transition.h"

// Into a brain-power game: the interlude fades in over the area, plays, and fades out over the game.
class ThinkingTransitionFade : public TransitionScene
{
public:
    static ThinkingTransitionFade* create(float duration, Scene* incoming)
    {
        return make<ThinkingTransitionFade>(duration, incoming);
    }

    void onEnter() override;
    void onExit() override;

    std::function<void()> onExitCallback;

private:
    void visitScenes(engine::Renderer& renderer, const Affine& toWorld) override;

    bool showOutgoingScene_ = true;
};
