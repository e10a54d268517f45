#pragma once

#include <functional>

#include "engine/engine.h"

// The base of what is shown over a finished game. It dims the game and keeps touches and the
// back key from it; a card drops in, and one press leads on.
class ResultOverlay : public Node
{
public:
    static constexpr int kUsualDim = 178;

    // For cards that are no results. The layer takes every touch on the screen.
    static Node* createDimLayer(int dim = kUsualDim);
    // To the middle of the screen, where it gives way by 60 points: 0.35 s. `arrived` runs before the bounce.
    static Action* createDrop(std::function<void()> arrived = {});

    void onExit() override;

protected:
    bool initOverlay(int dim = kUsualDim);
    // To add over the game; it's no scene to run.
    static Scene* wrapInScene(ResultOverlay* result, const std::string& name);

    bool acceptPress();       // true the first time only
    virtual void pressDone(); // leaves the game, once
    virtual void pressBackKey() { pressDone(); }

    Node* dimLayer = nullptr; // at z -2

private:
    bool pressed_ = false;
};
