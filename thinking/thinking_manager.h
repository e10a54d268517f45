#pragma once

#include <string>
#include <vector>

class VeskGameInfoCC;

enum class ThinkingGameType { shape, logic, memory };
enum class ThinkingTrophyType { completed, entry, progressTotal, progressShape, progressLogic, progressMemory };

// The current child's stars, gauge, stages and trophies in the brain-power games.
class ThinkingManager
{
public:
    static constexpr int kGaugeStep = 4, kGaugeFull = 20; // games

    struct TrophyInfo {
        ThinkingTrophyType type = ThinkingTrophyType::completed;
        std::string name, titleKey;
        std::string descriptionKey; // its text takes the threshold
        std::string skinName;
        int threshold = 0, order = 0;
    };
    using Trophies = std::vector<const TrophyInfo*>;

    static ThinkingManager* getInstance();

    // --- A game
    void gameStart(const std::string& name, int level);
    void gameAborted() {}
    void gameComplete(bool cleared);
    VeskGameInfoCC* getCurrentGameInfo() const; // null: none
    int getCurrentGameLevel() const { return currentGameLevel; }
    void resetSessionInfo();
    void reset() { resetSessionInfo(); }

    // --- Counters
    void attendance(); // counts once a day
    void addAttendanceForDebug();
    void addNumThinkingStars(int stars);
    void addNumThinkingGauge(int points);
    int getNumThinkingStars() const;
    int getNumThinkingGauge() const;

    // --- Stages, from 1. The two setters don't save.
    void setGameComplete(const std::string& name);
    void setGameClear(const std::string& name, int level);
    int getMaxGameLevel(const std::string& name) const;
    std::string getGameClearFlag(const std::string& name) const;
    int getTotalGameStageNum(const std::string& name) const;
    bool isStageClear(const std::string& name, int stage) const;
    bool isStageAllClear(const std::string& name) const;
    int getClearNumForGameName(const std::string& name) const; // up to the first gap
    int getClearNumForGameType(ThinkingGameType type) const;
    int getAllGameClearNum() const;
    int getCompletedNumForGameName(const std::string& name) const;
    int getCompletedNumForType(ThinkingGameType type) const;
    int getAllGameCompletedNum() const;

    // --- Trophies
    Trophies getTrophyAll() const;
    Trophies getTrophyV(ThinkingTrophyType type) const;
    const TrophyInfo* getTrophyInfo(const std::string& name) const; // null: there is none
    Trophies getNewTrophies();                                      // earns the next one, if it is due
    Trophies getMissedTrophies() const;                             // earned, but not handed over
    bool isTrophyActivated(const std::string& name) const;          // earned
    void trophyActivated(const std::string& name);
    bool isTrophyConfirmed(const std::string& name) const; // and opened
    void trophyConfirmed(const std::string& name);
    void trophyRewardPlayed(const std::string& name);
    bool checkNewTrophy() const; // one hasn't been opened
    bool checkNewTrophy(ThinkingTrophyType type) const;
    std::string getTrophyTimestamp(const std::string& name) const;
    std::string getDateTrophyActivatedLocal(const std::string& name) const;

    // --- What has happened since the child last saw the area
    std::string currentGameName;
    int currentGameLevel = -1;
    int sessionGaugeGain = 0, sessionGamesCompleted = 0, bonusStars = 0;
    bool gaugeStepReached = false, gaugeFullReached = false;
    Trophies newTrophies;

private:
    using CountOfGame = int (ThinkingManager::*)(const std::string&) const;

    ThinkingManager();
    int sum(const std::vector<VeskGameInfoCC*>& games, CountOfGame count) const;
    int getCount(ThinkingTrophyType type) const;
    void payFullGauge();

    std::vector<TrophyInfo> trophies_;
};
