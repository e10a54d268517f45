#pragma once

#include "engine/engine.h"

// The parents' area. Still to come.
class ParentsScene4
{
public:
    static Scene* createScene(const std::string& /*userId*/, int /*page*/) { return nullptr; }
};
