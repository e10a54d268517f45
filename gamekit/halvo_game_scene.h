#pragma once

#include <functional>
#include <json/forwards.h>

#include "engine/engine.h"

namespace HalvoGameCommon
{

// The scene of a kit game. In the order of a game:
//
//   prepareStart()          it comes onto the stage: load the problems, build what is seen
//   handleStart()           it is seen whole: setTotalProblems(5), then the first problem
//     controlReady(1)       the child can answer
//     controlMiss()         a wrong answer
//     controlSolve(1)       the right one; on to the next problem
//   controlGameComplete()   after the last one
//   handleQuit()            it leaves, at the end or before
class HalvoGameScene : public Layer
{
public:
    bool init() override;

    // --- For the game to override
    virtual void prepareStart() {}
    virtual void handleStart() {}
    virtual void handleQuit() {}
    virtual void handlePause() {}
    virtual void handleResume() {}
    virtual void showHint() {}
    virtual void hideHint() {}

    // --- For the game to call. Problems count from 1; -1 means the one at hand.
    void setTotalProblems(int total);
    void controlReady(int problem = -1, bool single = false);
    void controlSolve(int problem = -1, bool solved = true, bool single = false);
    void controlMiss();
    void controlGameComplete(float delay = 1.5f, const Json::Value* result = nullptr);

    void onEnter() override;
    void onEnterTransitionDidFinish() override;
    void onExitTransitionDidStart() override;
    void onExit() override;
};

} // namespace HalvoGameCommon
