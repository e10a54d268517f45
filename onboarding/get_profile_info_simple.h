#pragma once

#include "engine/engine.h"

// Asks for the child's name and birthday. Still empty.
class GetProfileInfoSimple
{
public:
    static Scene* createScene() { return Scene::create(); }
};
