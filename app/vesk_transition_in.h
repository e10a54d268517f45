#pragma once

#include "engine/scene/transition.h"

class VeskGameInfoCC;
class VeskTransitionLayer;

// Into a game: its title card slides over the menu, rests, and slides on to uncover the game.
class VeskTransitionIn : public TransitionScene
{
public:
    static VeskTransitionIn* create(float duration, Scene* incoming, const VeskGameInfoCC* info);
    bool init(float duration, Scene* incoming, const VeskGameInfoCC* info);

    void onEnter() override;

protected:
    void visitScenes(Renderer& renderer, const Affine& toWorld) override;

private:
    VeskTransitionLayer* holderLayer_ = nullptr;
    Scene* shownScene_ = nullptr;
};
