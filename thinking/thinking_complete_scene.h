#pragma once

#include "rewards/complete_scene.h"

// The result of a brain-power game. As after any other game so far.
class ThinkingCompleteScene : public CompleteScene
{
};
