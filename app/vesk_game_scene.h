#pragma once

#include <json/forwards.h>
#include <string>

#include "engine/engine.h"

// What one of the app's own games is drawn in, and how it is driven.
class VeskGameScene : public Layer
{
public:
    bool init() override = 0;
    virtual void prepareNewGameWithLevel(const Json::Value& parameters) = 0;
    virtual void handleStart() = 0;
    virtual void handlePause() = 0;
    virtual void handleResume() = 0;
    virtual void handleQuit() = 0;
    virtual void handleAnswerEntered(std::string&) {}
    virtual void showHint() {}
    virtual void hideHint() {}
    virtual void onCorrect() {} // for developers: takes the problem as solved

    bool usesAnswerPad = false;
};
