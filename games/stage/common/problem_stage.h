#pragma once

#include <functional>

#include "engine/engine.h"

namespace HalvoGameCommon::StageKit
{

// One problem of a StageScene.
class ProblemStage : public Node
{
public:
    virtual void start_game() {}
    // Plays its closing, if it has one. With `then` the scene takes it away.
    virtual void show_stage_ending(std::function<void()> then) { then(); }

    // The scene sets them, and no longer listens once it has gone on.
    std::function<void()> onSolve, onMiss, onNext;
};

} // namespace HalvoGameCommon::StageKit
