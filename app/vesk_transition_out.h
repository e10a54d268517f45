#pragma once

#include "engine/scene/transition.h"

// Out of a game, which slides off to the right.
class VeskTransitionOut : public TransitionScene
{
public:
    static VeskTransitionOut* create(float duration, Scene* next);

    void onEnter() override;

protected:
    void visitScenes(Renderer& renderer, const Affine& toWorld) override;
};
