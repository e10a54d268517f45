#pragma once

// The brain-power game that is being played.
class ThinkingManager
{
public:
    static ThinkingManager* getInstance();

    void gameAborted() {}
    void gameComplete(bool /*lastSolved*/) {}

private:
    ThinkingManager() = default;
};
