#pragma once

// The placement test, which isn't there yet.
class LevelFinderManager
{
public:
    static LevelFinderManager* getInstance();
    int getSavedLevel() const;

private:
    LevelFinderManager() = default;
};
