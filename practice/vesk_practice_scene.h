#pragma once

#include "engine/engine.h"

// The developers' menu of practices and level tests. Still empty.
class VeskPracticeScene
{
public:
    static Scene* createScene() { return Scene::create(); }
};
