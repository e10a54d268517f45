#pragma once

#include <memory>
#include <string>

#include "app/game_mode.h"

class UserInfoCC;
class VeskGameStateCC;

// The children on this device. So far there is one, who is forgotten at the end.
class UserManagerCC
{
public:
    static UserManagerCC* getInstance();

    UserInfoCC* getCurrentUserInfo() const { return current_.get(); } // null: no child is chosen
    int createDefaultUser();                                          // 0 when that went well
    void removeAllUsers();
    void removeAccountUsers() {}
    void setHiddenLocalUser(bool) {}
    void recordLastPlay(UserInfoCC*) {}

    // Of the current child; false without one.
    bool isLeftHanded(UserInfoCC* = nullptr) const { return getOption("isLeftHanded"); }
    bool isUsingDyslexicFont(UserInfoCC* = nullptr) const { return getOption("isUsingDyslexicFont"); }
    bool isUsingNumpad(UserInfoCC* = nullptr) const { return getOption("isUsingNumpad"); }
    bool isHelpOptionEnabled(UserInfoCC* = nullptr) const { return getOption("isHelpOptionEnabled"); }
    bool isUsingMetricOnly(UserInfoCC* = nullptr) const { return getOption("isUsingMetricOnly"); }

    // --- Progress, which isn't kept yet
    void gameStarted(const std::string& /*gameName*/, int /*level*/, GameModeEnum) {}
    void gameAborted(double /*seconds*/) {}
    void gameCompleted(int stars, double seconds, VeskGameStateCC* state);
    void recordGameHistory() {}
    void accumulateNonplayingTime(float seconds);
    int getNumTrophy() const { return 0; }
    int getFreechoiceLastLevel(const std::string& /*gameName*/) const { return 0; }
    void captureMonster(const std::string& /*monsterId*/, VeskGameStateCC*, const std::string& /*variationId*/) {}
    bool isMonsterPresented(const std::string& /*monsterId*/) const { return false; } // has been met
    void missionProgressed(const std::string& /*missionId*/) {}

    std::string currentUserId; // "" while no child is chosen

private:
    UserManagerCC();
    ~UserManagerCC();
    bool getOption(const std::string& name) const;

    std::unique_ptr<UserInfoCC> current_;
};
