#pragma once

#include "engine/engine.h"

// The map of the missions. Still to come.
class MissionScene
{
public:
    static Scene* createScene() { return nullptr; }
};
