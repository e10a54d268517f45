#pragma once

// The test that closes a level, which isn't there yet.
class LevelTestManager
{
public:
    static LevelTestManager* getInstance();
    void startTest(int level) { this->level = level; }

    int level = 0; // being tested

private:
    LevelTestManager() = default;
};
