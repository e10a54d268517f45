#pragma once

#include "engine/engine.h"

// The menu of the adaptive practice. Still to come.
class AIPracticeSceneV2
{
public:
    static Scene* createScene() { return nullptr; }
};
