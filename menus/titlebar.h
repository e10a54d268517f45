#pragma once

#include <string>

#include "engine/engine.h"

class ProgressIndicatorCC;
class VeskGameScene;

// Above a running game: back, hint and progress. Still invisible.
class Titlebar : public Node
{
public:
    virtual void setGameScene(VeskGameScene*) {}
    virtual void setGameName(const std::string& /*title*/, int /*level*/, bool /*helpButton*/) {}
    virtual ProgressIndicatorCC* getProgressIndicator() { return nullptr; }
};
