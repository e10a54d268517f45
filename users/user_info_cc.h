#pragma once

#include <json/forwards.h>
#include <memory>
#include <string>

#include "engine/base/value.h"
#include "users/records/user_ext_raw_info_cc.h"
#include "users/records/user_raw_info_cc.h"

class GameTexts;

// One child: its three records, each with a file. Changes reach the files by save().
class UserInfoCC
{
public:
    static constexpr const char* kNewUserId = "newuser"; // not registered yet, and never written
    static constexpr const char* kDefaultName = "Your Name";
    static bool isUsableId(const std::string& id); // files can be named by it

    // Reads the child's files; the id is empty afterwards when there are none.
    explicit UserInfoCC(const std::string& id);

    bool restore();
    bool save(); // user and ext, in the background; says so when that fails
    void savePlan();
    void remove(); // the files

    // Merging reads the server's form and keeps what the value lacks.
    bool import(const engine::Value& value, bool merge);
    bool importExt(const engine::Value& value, bool merge);
    static void mergeExtInfo(UserExtRawInfoCC& ext, const Json::Value& gameStats);
    void resetDailyInfo();
    // To what the server has sent of a child whose first file is damaged: what is left of that, and its plan.
    void addRemains(DailyPlanRaw ownPlan);

    void setUserId(const std::string& userId);
    std::string getInternalId();
    std::string getScreenName() const;
    bool isBound() const { return user.isBound(); }
    bool isForeign() const; // an account's that isn't signed in
    bool isNew() const { return user.name == kDefaultName && user.dailyInfo.dailyLevel == 0; } // nobody has set it up
    bool hasUnsentChanges() const { return user.needToUpload || plan.needToUpload; }
    bool hasUnreadFile() const; // which may hold more

    // Under that id or one that the monster had before. Null: the child hasn't met it.
    MonsterRawEntryCC* findMonsterEntry(const std::string& monsterId);
    MonsterRawEntryCC* findOldMonsterEntry(const std::string& monsterId);

    bool isLeftHanded() const { return getOption("isLeftHanded"); }
    bool isUsingDyslexicFont() const { return getOption("isUsingDyslexicFont"); }
    bool isUsingNumpad() const { return getOption("isUsingNumpad"); }
    bool isHelpOptionEnabled() const { return getOption("isHelpOptionEnabled"); }
    bool isUsingMetricOnly() const { return getOption("isUsingMetricOnly"); }
    bool getOption(const std::string& name) const;

    std::string id;
    UserRawInfoCC user;
    UserExtRawInfoCC ext;
    DailyPlanRaw plan;

private:
    void restoreGames();

    std::shared_ptr<GameTexts> gameTexts_;
};

std::string getUserInfoPath(const std::string& id);
std::string getUserExtInfoPath(const std::string& id);
