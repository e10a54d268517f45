#pragma once

enum class LevelTestResultEnum { none, passed, failed };

// Keeps the outcome of a level test until the list of levels has shown it. Levels count from 1.
class LevelTestManager
{
public:
    static LevelTestManager* getInstance();

    void startTest(int level);
    void stopTest() { startTest(0); }
    void setResult(LevelTestResultEnum result) { result_ = result; }

    bool hasResult() const { return result_ != LevelTestResultEnum::none; }
    int getResultLevel() const; // the one to recommend

private:
    LevelTestManager() = default;

    int level_ = 0;
    LevelTestResultEnum result_ = LevelTestResultEnum::none;
};
