#pragma once

#include "engine/engine.h"

// The home scene. Still empty.
class TitleScene3
{
public:
    static Scene* createScene() { return Scene::create(); }

    static inline bool _isFirstDrawing = true; // the launch animation is still to be shown
    static inline bool _isLaunchAnimationCompleted = false;
};
