#pragma once

#include "engine/engine.h"

// The parents' area. Still empty.
class ParentsScene4
{
public:
    static Scene* createScene(const std::string& /*userId*/, int /*page*/) { return Scene::create(); }
};
