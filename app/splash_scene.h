#pragma once

#include "engine/engine.h"

// The first scene: the makers' logo, while the server is chosen and the app gets ready. It doesn't wait long for a
// server that says nothing.
class SplashScene : public Layer
{
public:
    static Scene* createScene();

    bool init() override;
    void onEnter() override;
    void onSelectServerFinished(); // on to the home scene

private:
    void selectServer();
    void goOnWithoutAnswer();
    void leave();

    bool isServerChosen_ = false, isLate_ = false, hasLeft_ = false;
};
