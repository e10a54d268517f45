#pragma once

#include <string>

// A child's way through the daily plan, which isn't there yet.
class DailyV2Manager
{
public:
    static DailyV2Manager* getInstance(const std::string& userId = ""); // "": the current child

    int getMaxLevel() const { return 8; }
    std::string getUnitLabel() const { return ""; } // of the current unit
    void itemCleared() {}
    void unitCleared(bool /*monsterCaptured*/) {}
    void resetCurrentDailyGame() {}

private:
    DailyV2Manager() = default;
};
