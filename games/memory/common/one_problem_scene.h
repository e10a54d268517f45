#pragma once

#include "gamekit/halvo_game_scene.h"

namespace Memory
{

// A game that is won or lost with its first problem. The app hears of no other: it would book a win as lost.
class OneProblemScene : public HalvoGameCommon::HalvoGameScene
{
public:
    void prepareStart() override;
    void handleStart() override;
    void handleQuit() override { cleanup(); }

protected:
    virtual size_t loadProblems() = 0;
    virtual void setProblem() = 0;
    void win();
    void lose();

private:
    bool hasProblem_ = false;
};

} // namespace Memory
