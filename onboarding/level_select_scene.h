#pragma once

#include "engine/engine.h"

namespace Onboarding201910
{

// Where a new child's daily level is chosen. Still empty.
class LevelSelectScene
{
public:
    static Scene* createScene(int /*parameter*/) { return Scene::create(); }
};

} // namespace Onboarding201910
