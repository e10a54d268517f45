#pragma once

#include "engine/engine.h"

namespace Onboarding201910
{

// Where a new child's daily level is chosen. Still to come.
class LevelSelectScene
{
public:
    static Scene* createScene(int /*parameter*/) { return nullptr; }
};

} // namespace Onboarding201910
