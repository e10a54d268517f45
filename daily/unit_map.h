#pragma once

#include "engine/engine.h"

namespace Daily
{

// The path of a unit. Still to come.
class UnitMap
{
public:
    static Scene* createScene(int /*backViewType*/) { return nullptr; }
};

} // namespace Daily
