#pragma once

#include <string>

#include "engine/engine.h"

class ProgressIndicatorCC;
class VeskGameScene;
class VeskGameStateCC;

// Above a running game: back, its name and its progress. So far without the mode, the
// level and the hint button.
class Titlebar : public Node
{
public:
    bool init() override;
    virtual void setGameName(const std::string& title, int level, bool helpButton);
    virtual void setGameState(VeskGameStateCC* state);
    virtual void setGameScene(VeskGameScene*) {}
    virtual ProgressIndicatorCC* getProgressIndicator() { return progressIndicator; }

protected:
    void listenForBackKey(); // it quits the game

    ProgressIndicatorCC* progressIndicator = nullptr;
};
