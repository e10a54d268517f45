#pragma once

#include <functional>

#include "engine/engine.h"
#include "gamekit/play_effect.h"
#include "ui/run_after.h"

namespace HalvoGameCommon::StackedOperation
{

// The small moves that the four games have in common.

void fadeInAfter(Node* node, float delay);
void shake(
    Node* node, std::function<void()> done = [] {}); // "not this one"

// Upright, standing on its anchor. Its first dash hangs from `top`, and none begins at or below `bottom`.
Node* createDashedLine(float height, float top, float bottom);
// Dash by dash from the top, to the sound of a pencil.
void drawDashedLine(Node* line, float secondsPerDash, std::function<void()> done);

} // namespace HalvoGameCommon::StackedOperation
