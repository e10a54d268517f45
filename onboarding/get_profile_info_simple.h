#pragma once

#include "engine/engine.h"

// Asks for the child's name and birthday. Still to come.
class GetProfileInfoSimple
{
public:
    static Scene* createScene() { return nullptr; }
};
