#pragma once

#include <string>

// The placement test, which isn't there yet.
class LevelFinderManager
{
public:
    static LevelFinderManager* getInstance();
    int getSavedLevel() const;

    void setUserId(const std::string&) {} // whose test it is
    bool isComplete() const { return false; }
    bool hasResult() const { return false; }
    int getResultLevel() const { return 0; } // from 0
    void resetResult() {}

private:
    LevelFinderManager() = default;
};
