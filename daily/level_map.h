#pragma once

#include "engine/engine.h"

namespace Daily
{

// The islands of a course level. Still to come.
class LevelMap
{
public:
    static Scene* createScene(int /*level*/) { return nullptr; }
};

} // namespace Daily
