#pragma once

#include "engine/engine.h"

// The main menu. Still empty.
class ModeSelectionScene3
{
public:
    static Scene* createScene() { return Scene::create(); }
};
