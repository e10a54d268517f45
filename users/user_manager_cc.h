#pragma once

#include <cstdint>
#include <deque>
#include <functional>
#include <json/forwards.h>
#include <map>
#include <memory>
#include <string>
#include <vector>

#include "engine/base/value.h"
#include "users/game_mode.h"
#include "users/user_info_cc.h"

class MonsterInformationCC;
class VeskGameStateCC;

// The children on this device, and the books on what they play. What names no child means the
// current one; without one it does nothing, or gives false, 0 or "". A child that was handed out
// stays valid for good, also after it has been removed.
class UserManagerCC
{
public:
    static UserManagerCC* getInstance();

    void init();    // forgets everybody
    void restore(); // starts anew from the files
    void save();    // the list, and who is current
    UserInfoCC* loadUserInfo(const std::string& id);
    bool recoverUsers_1_2_0();
    void refreshNumUsers(); // also finds a current child when there is none

    // --- The current child
    UserInfoCC* getCurrentUserInfo() const { return current_; } // null: no child is chosen
    void chooseCurrentUserId(const std::string& id);
    void setCurrentSyncUser(); // the first that is shown and bound
    void chooseNewUser();      // a blank one for the forms, to be registered or removed
    // For managers that live as long and keep something of the current child: called when it is another one.
    void onChildChanged(std::function<void()> callback) { childChanged_.push_back(std::move(callback)); }
    bool saveCurrentUserInfo(bool markForUpload);
    std::string getStoredName() const { return current_ ? current_->user.name : ""; }
    std::string getScreenName() const { return current_ ? current_->getScreenName() : ""; }
    int getDailyLevel() const; // 0: none yet
    bool isSync() const { return current_ && current_->isBound(); }

    // The readers always tell of the current child.
    bool isLeftHanded() const { return current_ && current_->isLeftHanded(); }
    bool isUsingDyslexicFont() const { return current_ && current_->isUsingDyslexicFont(); }
    bool isUsingNumpad() const { return current_ && current_->isUsingNumpad(); }
    bool isHelpOptionEnabled() const { return current_ && current_->isHelpOptionEnabled(); }
    bool isUsingMetricOnly() const { return current_ && current_->isUsingMetricOnly(); }
    void setLeftHanded(bool on, UserInfoCC* child = nullptr) { setOption("isLeftHanded", on, child); }
    void setUsingDyslexicFont(bool on, UserInfoCC* child = nullptr) { setOption("isUsingDyslexicFont", on, child); }
    void setUsingNumpad(bool on, UserInfoCC* child = nullptr) { setOption("isUsingNumpad", on, child); }
    void setHelpOptionEnabled(bool on, UserInfoCC* child = nullptr) { setOption("isHelpOptionEnabled", on, child); }
    void setUsingMetricOnly(bool on, UserInfoCC* child = nullptr) { setOption("isUsingMetricOnly", on, child); }

    // --- All of them
    UserInfoCC* findUserInfo(const std::string& id) const; // null: not registered
    std::vector<UserInfoCC*> getUserInfoList() const;      // those that are shown, in the lists' order
    // 0: one more may be made. Else it says why not: 1 the device is full, 2 the account.
    int checkUserLimit(bool forAccount, bool forLocal);
    // 0: done; 1: no usable id, or registered already; 2: the name is taken.
    int registerUser(UserInfoCC* child, bool hasOwnId, bool makeCurrent);
    int createDefaultUser();
    void removeUser(const std::string& id); // its files stay
    void removeNewUser();
    // Those of accounts that aren't signed in, with their files, unless those hold what the server lacks.
    void removeAccountUsers();
    void removeAllUsers();
    void setHiddenLocalUser(bool hidden);
    void recordLastPlay(UserInfoCC* child);
    std::string generateUserUUID() const;

    // --- Time
    static int64_t serverTime();
    static std::string serverTimestamp();
    // Where devices differ the newest counts: no clock that is wrong may make a change older than what it replaces.
    static std::string timestampAfter(const std::string& replaced);
    static std::string localizedTimeGap(const std::string& timestamp); // "Today", "3 days ago"

    // --- Games (user_manager_games.cpp)
    void gameStarted(const std::string& gameName, int level, GameModeEnum mode);
    void gameAborted(double seconds, const VeskGameStateCC* state);
    void gameCompleted(int stars, double seconds, const VeskGameStateCC* state);
    void recordGameHistory(const VeskGameStateCC* state);
    void addPlayingTime(double seconds); // of a game that counts for nothing else
    void accumulateNonplayingTime(double seconds);
    int getNextHistoryNo() const;
    static int getNumProblemSolvedInDay(const UserInfoCC* child, int days); // counts games
    // A row for each game, level and day, newest first: numTotal plays, of which numSolved went well.
    static std::vector<GameHistoryRawEntryCC> getGameHistory(const UserInfoCC* child);

    // --- Progress (user_manager_progress.cpp)
    void setFreechoiceClear(const std::string& game, int level); // doesn't save
    int getFreechoiceLastLevel(const std::string& game) const;
    int getFreechoiceMaxLevel(const std::string& game) const;
    std::string getClearFlag(const std::string& game) const;
    bool isFreechoiceCleared(const std::string& game, int level) const;

    // That of the day leads on to the next unit.
    void challengeCompleted(const std::string& challengeId, int trophy, int total, int solved, bool isOfTheDay = false);
    void challengeProgressReset();
    int getChallengeDay() const;
    PracticeUnitRawDataCC getPracticeUnitData(const std::string& challengeId) const;
    int getNumTrophy() const;
    std::string getCurrentPracticeId() const;

    std::string currentMissionId() const;
    void openNewMission(const std::string& missionId);
    int getMissionProgress(const std::string& missionId) const;
    void setMissionProgress(int progress, const std::string& missionId);
    int missionProgressed(const std::string& missionId); // "": the current one. Gives the new progress.
    void missionCompleted(const std::string& missionId, int = 0);
    int numClearedMission(const std::string& missionId) const;
    bool isClearedMission(const std::string& missionId) const { return numClearedMission(missionId) > 0; }
    int getMissionMedalCount() const;

    void captureMonster(const std::string& monsterId, VeskGameStateCC* state, const std::string& variationId); // a try
    MonsterRawEntryCC* getOldMonsterEntry(const std::string& monsterId) const;
    bool isMonsterPresented(const std::string& monsterId) const; // has been met
    bool isMonsterCaptured(const std::string& monsterId) const;
    std::string getMonsterCaptureDate(const std::string& monsterId) const;

    // --- Summaries (user_manager_summaries.cpp)
    static engine::ValueMap monsterProgressInfo(const UserInfoCC* child);          // "total", "captured"
    static engine::ValueMap challengeLabProgressInfo(const UserInfoCC* child);     // "total", "completed", "percentage"
    static engine::ValueMap challengeLibraryProgressInfo(const UserInfoCC* child); // the same, counting trophies
    static engine::ValueMap missionProgressInfo(const UserInfoCC* child, size_t total); // "total", "in", "percentage"
    static std::vector<MonsterRawEntryCC> recentCapturedMonsters(const UserInfoCC* child); // earliest first
    static std::vector<PracticeUnitRawDataCC> recentCompletedChallenges(const UserInfoCC* child);
    // "numTotal", "numSuccess", "numFail", "lastTry", "isCaptured", "hasMet"
    static std::vector<std::pair<MonsterInformationCC*, engine::ValueMap>> monsterHistory(const UserInfoCC* child);
    bool isAdvancedMode() const { return false; }

    void addUnitFinishNum(const std::string& unit);
    int getUnitFinishNum(const std::string& unit);
    int getFinishedUnitNum() const;
    void addDailyStepHistory(int courseLevel, int unitIndex, int stepIndex);
    void addDailyUnitHistory(const std::string& unitId, bool isMonsterCaptured, const std::string& finishDate);
    int getDailyFinishedWithinWeekNum() const;
    int getChallengeFinishedWithinWeekNum() const;
    int getDailyPace() const; // 0 to 3
    int getChallengePace() const;

    // --- The server (user_manager_sync.cpp). An upload is built and completed with the same
    // timestamp; 0 is for one that is never completed.
    Json::Value getJsonUserData(UserInfoCC* child, int64_t timestamp);
    Json::Value getJsonAllUserData(int64_t timestamp); // null: nobody is due
    void completeUploadUser(UserInfoCC* child, bool succeeded, int64_t timestamp);
    void completeUpload(bool succeeded, int64_t timestamp);
    void updateUsersInfo(const Json::Value& serverUsers);

    std::vector<std::string> userIds; // in the order of their coming
    std::map<std::string, UserInfoCC*> users;
    std::string currentUserId;                                   // "" while no child is chosen
    std::string pendingCurrentUserId;                            // becomes current as soon as it is here
    int numLocalUsers = 0, numSyncUsers = 0, numHiddenUsers = 0; // the first two are shown

private:
    UserManagerCC() { restore(); }
    void findUnlisted();
    UserInfoCC* makeUserInfo(const std::string& id);
    void setCurrentUserInfo(UserInfoCC* child);
    void enlist(UserInfoCC* child);
    void unlist(std::string id);
    void setOption(const std::string& name, bool on, UserInfoCC* child);
    const UserRawInfoCC& getRecord() const; // a blank one without a child
    void logGameEnd(engine::ValueMap event, double seconds, const VeskGameStateCC& state) const;
    UploadMark::Changes takeUpload(bool succeeded, int64_t timestamp);
    void importUser(const std::string& id, const Json::Value& json);

    UserInfoCC* current_ = nullptr;
    std::string formerUserId_; // who was current before the new child
    std::vector<std::function<void()>> childChanged_;
    std::vector<std::unique_ptr<UserInfoCC>> made_;
    std::vector<std::string> unreadIds_; // children who stay in the list's file, as their own may be readable again
    std::map<int64_t, std::deque<UploadMark::Changes>> uploads_; // on their way

    std::string gameName_; // the game started last
    int gameLevel_ = 0;
    GameModeEnum gameMode_ = GameModeEnum::none;
};

std::string getUserManagerCCPath();
