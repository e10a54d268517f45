#pragma once

#include "engine/engine.h"

// The first scene: the makers' logo, while the server is chosen and the app gets ready.
class SplashScene : public Layer
{
public:
    static Scene* createScene();

    bool init() override;
    void onEnter() override;
    void onSelectServerFinished(); // on to the home scene
};
