#pragma once

class VeskGameInfoCC;

// The brain-power game that is being played.
class ThinkingManager
{
public:
    static ThinkingManager* getInstance();

    VeskGameInfoCC* getCurrentGameInfo() const { return currentGameInfo; }
    void gameAborted() {}
    void gameComplete(bool /*lastSolved*/) {}
    void reset() {}

    VeskGameInfoCC* currentGameInfo = nullptr;

private:
    ThinkingManager() = default;
};
