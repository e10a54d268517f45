#pragma once

#include "engine/engine.h"

// Chooses a class, or one of its students. Still to come.
class ClassroomListScene
{
public:
    enum SceneType { Classrooms = 1, Students = 2 };
    static Scene* createScene(SceneType) { return nullptr; }
};
