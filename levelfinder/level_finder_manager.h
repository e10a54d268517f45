#pragma once

#include <string>

// The placement test of one child: where it stands, and the rule that moves it a level up or down or ends it.
// Levels count from 0, which is A. All of it outlasts the app.
class LevelFinderManager
{
public:
    static constexpr int kFirstLevel = 2, kHighestResult = 6;
    enum class Step { up, down, end };

    static LevelFinderManager* getInstance();

    void setUserId(const std::string& id) { userId_ = id; } // before all else
    const std::string& getUserId() const { return userId_; }

    void setMaxLevel(int level) { maxLevel_ = level; } // the highest that has problems

    int getSavedLevel() const;
    std::string getSavedLevelName() const;
    int getSavedProgress() const; // the problem within the level
    int getCorrectNum() const;    // within the level
    void saveLevel(int level);
    void saveProgress(int progress);
    void resetCorrectNum();
    void correct();
    void startLevel(int level); // at its first problem

    Step checkResult(); // after a level's problems
    void complete();
    bool isComplete() const; // also for a child who has stars

    bool hasResult() const { return getResultLevel() >= 0; } // until a level has been chosen
    int getResultLevel() const;
    std::string getResultLevelName() const;
    void resetResult();

private:
    LevelFinderManager() = default;
    std::string getKey(const char* name) const { return userId_ + "&" + name; }
    void save(const char* name, int value);

    std::string userId_;
    int maxLevel_ = -1;
};
