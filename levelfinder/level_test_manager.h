#pragma once

// The test that recommends a level. Its problems aren't there yet.
class LevelTestManager
{
public:
    static LevelTestManager* getInstance();
    void startTest(int level) { this->level = level; }
    void stopTest() { level = resultLevel = 0; }

    bool hasResult() const { return resultLevel > 0; }
    int getResultLevel() const { return resultLevel; }

    int level = 0; // being tested
    int resultLevel = 0;

private:
    LevelTestManager() = default;
};
