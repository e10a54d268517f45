#pragma once

#include "engine/engine.h"

// Where a teacher or a class signs in. Still to come.
class Classroom
{
public:
    static Scene* createScene(int /*sceneType*/, int /*backScene*/) { return nullptr; }
};
