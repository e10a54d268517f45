#include "users/user_info_cc.h"

#include <json/value.h>

#include "engine/services/file_writer.h"
#include "engine/services/files.h"
#include "engine/services/unreadable_files.h"
#include "engine/services/value_file.h"
#include "foundation/language_manager.h"
#include "foundation/native_alert.h"
#include "foundation/record_file.h"
#include "foundation/uuid_generator.h"
#include "foundation/vesk_util.h"
#include "net/account_manager_cc.h"
#include "tables/monster_collection_cc.h"
#include "users/records/add_wins.h"
#include "users/records/game_texts.h"
#include "users/records/record_codec.h"
#include "users/records/record_place.h"
#include "users/records/record_reader.h"

std::string getUserInfoPath(const std::string& id)
{
    return Files::getInstance()->getWritablePath() + "userinfo_" + id;
}

std::string getUserExtInfoPath(const std::string& id)
{
    return Files::getInstance()->getWritablePath() + "userextinfo_" + id;
}

static std::string getPlanPath(const std::string& id)
{
    return Files::getInstance()->getWritablePath() + "userinfoV2_" + id;
}

bool UserInfoCC::isUsableId(const std::string& id)
{
    return !id.empty() && id != kNewUserId && id.find('/') == std::string::npos && id.find('\0') == std::string::npos;
}

UserInfoCC::UserInfoCC(const std::string& userId) : id(userId), gameTexts_(std::make_shared<GameTexts>())
{
    if (id.empty() || id == kNewUserId) {
        decodeUserInfo(user, Value(), false);
        decodeUserExtInfo(ext, Value(), false);
    } else if (!restore()) {
        ext.userId = id;
        id.clear();
    }
}

// --- Files

static std::string getText(const ValueMap& record, const std::string& name)
{
    auto found = record.find(name);
    return found == record.end() ? "" : found->second.asString();
}

// Of a damaged file what stands before the damage.
static ValueMap readRecord(const std::string& path, bool& isDamaged)
{
    ValueMap stored = readValueMap(path);
    isDamaged = stored.empty();
    if (isDamaged) stored = parseRemains(Files::getInstance()->getString(path));
    return stored;
}

// Its stops are unknown, not none.
static bool isCutOff(const DailyPlanUnitRaw& unit)
{
    return unit.itemIndex == 0 && unit.lastTimestamp.empty();
}

bool UserInfoCC::restore()
{
    if (!isUsableId(id)) return false;
    bool isDamaged = false;
    restoreGames(); // these may be whole though the first file isn't
    decodeDailyPlan(plan, Value(readRecord(getPlaceToRead(getPlanPath(id)), isDamaged)), false);
    if (isDamaged) std::erase_if(plan.unitRawM, [](auto& unit) { return isCutOff(unit.second); });
    if (isDamaged && !plan.unitRawM.empty()) plan.needToUpload = true; // its mark stood at the end
    std::string path = getPlaceToRead(getUserInfoPath(id));
    ValueMap stored = readRecord(path, isDamaged);
    user = {};
    if (getText(stored, "userId") != id) {
        if (!stored.empty()) UnreadableFiles::getInstance()->add(path);
        return false;
    }
    // Of an account's child the server has more: addRemains(). So it may be with one whose account is cut off.
    bool isOwn = stored.contains("accountId") && getText(stored, "accountId").empty();
    if (isDamaged && !isOwn) return false;
    decodeUserInfo(user, Value(std::move(stored)), false);
    if (plan.needToUpload) user.needToUpload = true; // the plan is also saved alone
    return true;
}

void UserInfoCC::restoreGames()
{
    ext = {};
    gameTexts_ = std::make_shared<GameTexts>();
    std::string path = getPlaceToRead(getUserExtInfoPath(id));
    bool isDamaged = false;
    if (!gameTexts_->read(Files::getInstance()->getString(path), ext))
        decodeUserExtInfo(ext, Value(readRecord(path, isDamaged)), false);
    if (isDamaged)
        std::erase_if(ext.gameHistory, [](auto& game) { return game.timestamp.empty(); }); // the one cut off
    else if (ext.userId == id)
        gameTexts_->write(ext); // so it is on the disk
    ext.userId = id;
}

bool UserInfoCC::save()
{
    if (!isUsableId(id)) return false;
    getInternalId();
    writeRecordFile(makeFileText(encodeUserInfo(user)), getPlaceToSave(getUserInfoPath(id)), "Saving user data failed");
    if (FileText games = gameTexts_->write(ext); !games.empty())
        writeRecordFile(std::move(games), getPlaceToSave(getUserExtInfoPath(id)), "Saving user ext data failed",
                        [texts = gameTexts_] { texts->forgetLast(); });
    return true;
}

void UserInfoCC::savePlan()
{
    if (isUsableId(id))
        writeRecordFile(makeFileText(encodeDailyPlan(plan)), getPlaceToSave(getPlanPath(id)),
                        "Saving user data failed");
}

void UserInfoCC::remove()
{
    if (!isUsableId(id)) return;
    FileWriter::getInstance()->finish(); // the list that doesn't name the child any more
    auto remove = [files = Files::getInstance()](const std::string& path, const char* complaint) {
        if (!files->removeFile(path) && files->exists(path)) NativeAlert::showError(complaint);
        UnreadableFiles::removeBeside(path);
    };
    remove(getUserInfoPath(id), "Removing user data failed");
    remove(getUserExtInfoPath(id), "Removing user ext data failed");
    remove(getPlanPath(id), "Removing user data failed");
    gameTexts_->forgetLast();
}

bool UserInfoCC::hasUnreadFile() const
{
    const std::string paths[] = {getUserInfoPath(id), getUserExtInfoPath(id), getPlanPath(id)};
    return std::ranges::any_of(paths, [](auto& path) { return UnreadableFiles::getInstance()->isUnread(path); });
}

// --- From the server

bool UserInfoCC::import(const Value& value, bool merge)
{
    decodeUserInfo(user, value, merge);
    id = user.userId;
    return true;
}

bool UserInfoCC::importExt(const Value& value, bool merge)
{
    decodeUserExtInfo(ext, value, merge);
    return true;
}

static void mergeGames(UserExtRawInfoCC& ext, const std::vector<GameHistoryRawEntryCC>& incoming)
{
    auto& games = ext.gameHistory;
    std::set<std::pair<std::string, int>> known;
    for (auto& game : games) known.emplace(game.installId, game.logNum);
    for (auto& game : incoming)
        if (!known.contains({game.installId, game.logNum})) games.push_back(game);
    std::ranges::stable_sort(games, std::greater(), &GameHistoryRawEntryCC::timestamp);
}

void UserInfoCC::mergeExtInfo(UserExtRawInfoCC& ext, const Json::Value& gameStats)
{
    Value reply;
    VeskUtil::convertJsonToMap(gameStats, reply);
    const Value countsReply = reply.asMap()["gameHistoryCount"];
    RecordReader stats(reply, true), counts(countsReply, true);

    stats.field("lastUpdateDate", ext.lastUpdateDate);
    std::vector<GameHistoryRawEntryCC> games;
    stats.list("gameHistory", games);
    if (!games.empty()) mergeGames(ext, games);
    counts.counter("countInDay", ext.countInDay, ext.countInDayOthers);
    counts.counter("countInWeek", ext.countInWeek, ext.countInWeekOthers);
    ext.didFirstDownload = false;
}

static ValueMap unite(const std::string& sent, const ValueMap& own)
{
    const ValueMap first = parseValueMap(sent);
    ValueMap record = first;
    addWins(record, first, own);
    return record;
}

void UserInfoCC::addRemains(DailyPlanRaw ownPlan)
{
    if (ownPlan.needToUpload) {
        ValueMap united = unite(encodeDailyPlan(plan), parseValueMap(encodeDailyPlan(ownPlan)));
        decodeDailyPlan(plan, Value(std::move(united)), false);
    }
    user.needToUpload = plan.needToUpload || !ext.gameHistory.empty();

    ValueMap remains = parseRemains(Files::getInstance()->getString(getUserInfoPath(id)));
    if (getText(remains, "userId") != id) return;
    ValueMap united = unite(encodeUserInfo(user), remains);
    united["medalMigrationCount"] = remains["medalMigrationCount"]; // by which the server knows what was chosen since
    user = {};
    decodeUserInfo(user, Value(std::move(united)), false);
    user.needToUpload = true;
}

void UserInfoCC::resetDailyInfo()
{
    decodeDailyInfo(user.dailyInfo, Value(), false);
}

// --- Who it is

void UserInfoCC::setUserId(const std::string& userId)
{
    id = user.userId = ext.userId = userId;
}

bool UserInfoCC::isForeign() const
{
    return !user.accountId.empty() && user.accountId != AccountManagerCC::getInstance()->getAccountId();
}

std::string UserInfoCC::getInternalId()
{
    if (user.internalId.empty()) user.internalId = UUIDGenerator::randomUUID();
    return user.internalId;
}

std::string UserInfoCC::getScreenName() const
{
    constexpr unsigned kLongest = 14;
    if (user.name == kDefaultName) return LanguageManager::getInstance()->defaultUserLocalName();
    std::string name =
        user.name.size() > kLongest ? VeskUtil::multiBytesSubstr(user.name, 0, kLongest, false) : user.name;
    VeskUtil::replace(name, "{", "");
    VeskUtil::replace(name, "}", "");
    return name;
}

bool UserInfoCC::getOption(const std::string& name) const
{
    auto found = user.userOptions.find(name);
    return found != user.userOptions.end() && found->second;
}

// --- Monsters

MonsterRawEntryCC* UserInfoCC::findMonsterEntry(const std::string& monsterId)
{
    auto found = user.monsterInfo.find(monsterId);
    return found != user.monsterInfo.end() ? &found->second : findOldMonsterEntry(monsterId);
}

MonsterRawEntryCC* UserInfoCC::findOldMonsterEntry(const std::string& monsterId)
{
    auto* monster = MonsterCollectionCC::sharedCollection()->getFirstMonsterInformationCC(monsterId);
    if (!monster) return nullptr;
    for (const std::string& oldId : VeskUtil::splitWithTrim(monster->linkedIds, ','))
        if (auto found = user.monsterInfo.find(oldId); found != user.monsterInfo.end()) return &found->second;
    return nullptr;
}
