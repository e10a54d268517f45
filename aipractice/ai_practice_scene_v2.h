#pragma once

#include "engine/engine.h"

// The menu of the adaptive practice. Still empty.
class AIPracticeSceneV2
{
public:
    static Scene* createScene() { return Scene::create(); }
};
