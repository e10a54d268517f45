#pragma once

#include "engine/engine.h"

// The list of the brain-power games. Still to come.
class ThinkingPracticeScene
{
public:
    static Scene* createScene() { return nullptr; }
};
