#pragma once

#include "engine/engine.h"

// What a child has achieved, and its options. Still to come.
class MyInfoScene2
{
public:
    static Scene* createScene() { return nullptr; }
};
