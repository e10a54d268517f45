#pragma once

#include <string>

// Texts that the device keeps for this app and its sister apps for English and Hangeul:
// where the child stands in each, and how long it may play in all of them.
class ShareDB
{
public:
    static ShareDB* getInstance();

    std::string getValue(const std::string& key, const std::string& fallback) const;
    void setValue(const std::string& key, const std::string& value);

    // --- The shared play time, in seconds
    bool isTimerEnabled() const;
    int getTimerTotalTime() const;
    int getTimerElapsedTime() const; // in all the apps
    bool isTimerOver() const { return getTimerTotalTime() < getTimerElapsedTime(); }
    void timerStart(); // counts this app's time while it runs
    void timerPause();
    // Each adds to the app's time.
    void setTimerElapsedTimeMath(int seconds) { add("TIMER_ELAPSED_TIME_MATH", seconds); }
    void setTimerElapsedTimeEnglish(int seconds) { add("TIMER_ELAPSED_TIME_ENGLISH", seconds); }
    void setTimerElapsedTimeHangeul(int seconds) { add("TIMER_ELAPSED_TIME_HANGEUL", seconds); }

    // --- Progress
    void setMathLevel(const std::string& level) { setValue("MATH_LEVEL", level); }
    void setEnglishLevel(const std::string& level) { setValue("ENGLISH_LEVEL", level); }
    void setHangeulLevel(const std::string& level) { setValue("HANGEUL_LEVEL", level); }
    void setMathSubLevel(const std::string& level) { setValue("MATH_SUB_LEVEL", level); }
    void setMathLevelProgress(int percent) { setNumber("MATH_LEVEL_PERCENTAGE", percent); }
    void setEnglishLevelProgress(int percent) { setNumber("ENGLISH_LEVEL_PERCENTAGE", percent); }
    void setHangeulLevelProgress(int percent) { setNumber("HANGEUL_LEVEL_PERCENTAGE", percent); }
    void setMathStars(int stars) { setNumber("MATH_STARS", stars); }
    void setEnglishCoins(int coins) { setNumber("ENGLISH_COINS", coins); }
    void setHangeulCoins(int coins) { setNumber("HANGEUL_COINS", coins); }
    std::string getMathRecommendLevel() const { return getValue("MATH_RECOMMEND_LEVEL", ""); }

    // --- Coins that the apps share
    int getCoinBalance() const { return getNumber("COIN_BALANCE"); }
    int getCoinWithdraw() const { return getNumber("COIN_WITHDRAW"); } // so far
    bool withdrawCoin(int amount);                                     // false: not enough left

    // --- Switches
    void setSyncStatusMath(bool completed) { setFlag("MATH_SYNC_COMPLETED", completed); }
    void setSyncStatusEnglish(bool completed) { setFlag("ENGLISH_SYNC_COMPLETED", completed); }
    void setSyncStatusHangeul(bool completed) { setFlag("HANGEUL_SYNC_COMPLETED", completed); }
    void setLibraryEnableMath(bool on) { setFlag("MATH_LIBRARY_ENABLE", on); }
    void setLibraryEnableEnglish(bool on) { setFlag("ENGLISH_LIBRARY_ENABLE", on); }
    void setLibraryEnableHangeul(bool on) { setFlag("HANGEUL_LIBRARY_ENABLE", on); }
    void setInternetConnectionRequired() { setFlag("INTERNET_CONNECTION_REQUIRED", true); }
    bool getIsDeveloper() const { return getValue("IS_DEVELOPER", "0") == "1"; }
    std::string getIsEnglishSchoolMode() const { return getValue("IS_ENGLISH_SCHOOL_MODE", "0"); }

private:
    ShareDB() = default;
    int getNumber(const std::string& key) const;
    void setNumber(const std::string& key, int number) { setValue(key, std::to_string(number)); }
    void setFlag(const std::string& key, bool on) { setValue(key, on ? "1" : "0"); }
    void add(const std::string& key, int seconds) { setNumber(key, getNumber(key) + seconds); }
};
