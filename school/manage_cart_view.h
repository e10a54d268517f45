#pragma once

#include "engine/engine.h"

// The teachers of a school's device. Still to come.
class ManageCartView
{
public:
    static Scene* createScene() { return nullptr; }
};
