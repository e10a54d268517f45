#pragma once

#include <string>

#include "engine/engine.h"

// What the running game needs to know of the app: the child's options and the room it has.
class GameController
{
public:
    static GameController* getInstance();

    bool useDyslexicFont = false, leftHanded = false, useNumberPad = false, metricOnly = false;
    Size playAreaSize; // the window below the title bar
    float titleBarHeight = 96;
    std::string languageCode;

private:
    GameController() = default;
};
