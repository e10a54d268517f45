#pragma once

#include <string>

#include "app/game_controller_responder.h"
#include "engine/engine.h"

// What the running game needs to know of the app: the child's options, the room it
// has, and who hears how it goes.
class GameController
{
public:
    static GameController* getInstance();

    bool useDyslexicFont = false, leftHanded = false, useNumberPad = false;
    bool metricOnly = false;                      // lengths and weights in metres and grams alone
    GameControllerResponder* responder = nullptr; // the same one for every game
    Size playAreaSize;                            // the window below the title bar
    float titleBarHeight = 96;
    std::string languageCode; // "en", "ko", ...

private:
    GameController() = default;
};
