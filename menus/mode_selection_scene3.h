#pragma once

#include "engine/engine.h"

// The main menu. Still to come.
class ModeSelectionScene3
{
public:
    static Scene* createScene() { return nullptr; }
};
