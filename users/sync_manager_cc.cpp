#include "users/sync_manager_cc.h"

#include <json/value.h>

#include "engine/services/key_value_store.h"
#include "foundation/app_kvs_manager.h"
#include "foundation/device_info.h"
#include "foundation/fields.h"
#include "foundation/localization_manager.h"
#include "foundation/vesk_device_data_cc.h"
#include "foundation/vesk_util.h"
#include "net/account_manager_cc.h"
#include "net/network_manager_cc.h"
#include "users/history_manager.h"
#include "users/user_manager_cc.h"

using SyncStatus = NetworkManagerCC::SyncStatus;

SyncManagerCC* SyncManagerCC::getInstance()
{
    static SyncManagerCC manager;
    return &manager;
}

static AccountManagerCC* accounts()
{
    return AccountManagerCC::getInstance();
}

static NetworkManagerCC* network()
{
    return NetworkManagerCC::getInstance();
}

static UserManagerCC* children()
{
    return UserManagerCC::getInstance();
}

// --- Replies

static bool hasMembers(const Json::Value& value)
{
    return value.isObject() && !value.empty();
}

static std::string getErrorText(const Json::Value& data)
{
    std::string code = fields::getText(data, "errorCode");
    std::string text = LocalizationManager::getInstance()->getErrorMessageForKey(code);
    if (code == "CU03") VeskUtil::replaceAll(text, "(1)", std::to_string(accounts()->getMaxUserCnt()));
    return text;
}

static void tell(const SyncManagerCC::Completion& completion, bool succeeded, const Json::Value& data)
{
    if (completion) completion(succeeded, succeeded ? "" : getErrorText(data));
}

// --- Up and down

static void completeUpload(bool succeeded, int64_t time)
{
    children()->completeUpload(succeeded, time);
    if (succeeded && network()->getSyncStatus() == SyncStatus::sent) network()->setSyncStatus(SyncStatus::confirmed);
}

static void takeSettings(const Json::Value& setting)
{
    auto* device = VeskDeviceDataCC::getInstance();
    if (std::string key = fields::getText(setting, "supportKey"); !key.empty()) device->updateSupportKey(key);

    auto* store = KeyValueStore::getInstance();
    int updateFlag = fields::getInt(setting, "updateFlag");
    store->setInt("updateFlag", updateFlag);
    if (updateFlag > 0) {
        const Json::Value& notice = setting["updateInfo"];
        store->setString("updateTitle", fields::getText(notice, "title"));
        store->setString("updateDescription", fields::getText(notice, "description"));
        store->setString("updateURL", fields::getText(notice, "url"));
    }
    store->flush();

    const Json::Value& rating = setting["ratingFlag"];
    if (rating.isBool() || rating.isNumeric()) device->updateRatingQualifed(rating.asBool());
}

static void takeAccount(const Json::Value& account)
{
    accounts()->maxUserCount = fields::getInt(account, "maxUserCount");
    accounts()->startTimestamp = fields::getNumber(account, "startTimestamp");
    accounts()->updateAccountInfo(account);
    if (std::string group = fields::getText(account, "ABT202305"); !group.empty()) AppKVSManager::setABT202305(group);
}

static void takeAccountAndChildren(const Json::Value& data)
{
    if (hasMembers(data["account"])) takeAccount(data["account"]);
    // Those who aren't named are hidden, which a reply without a list must not do.
    if (data["user"].isArray()) children()->updateUsersInfo(data["user"]);

    const UserInfoCC* current = children()->getCurrentUserInfo();
    bool isFilledIn = children()->currentUserId == UserInfoCC::kNewUserId; // just now, in a form
    if (!current || (current->user.dailyInfo.dailyLevel == 0 && !isFilledIn)) {
        children()->setCurrentSyncUser();
        children()->save(); // who it is holds after a restart, too
    }
    children()->saveCurrentUserInfo(false);
}

// Who comes back to this device may have left changes here, and lacks what was won elsewhere until they are sent.
static bool hasUnsentFrom(size_t place)
{
    const auto& ids = children()->userIds;
    return std::any_of(ids.begin() + std::min(place, ids.size()), ids.end(),
                       [](auto& id) { return children()->findUserInfo(id)->hasUnsentChanges(); });
}

bool SyncManagerCC::isUploadDue()
{
    return std::ranges::any_of(children()->getUserInfoList(),
                               [](const UserInfoCC* child) { return child->isBound() && child->hasUnsentChanges(); });
}

void SyncManagerCC::userUpload(Completion completion)
{
    int64_t time = UserManagerCC::serverTime();
    auto onReply = [time, completion](bool succeeded, Json::Value& data) {
        completeUpload(succeeded, time);
        tell(completion, succeeded, data);
    };
    network()->userUpload(accounts()->getAccountId(), accounts()->currentGroupId, children()->getJsonAllUserData(time),
                          onReply);
}

void SyncManagerCC::userDownload(Completion completion, Cancelled cancelled)
{
    int64_t time = UserManagerCC::serverTime();
    std::string accountId = accounts()->getAccountId();
    auto onReply = [=, this](bool succeeded, const Json::Value& data) {
        completeUpload(succeeded, time);
        if (succeeded && hasMembers(data["setting"])) takeSettings(data["setting"]);
        // The children of a late reply don't go to whoever has signed in meanwhile.
        if (succeeded && accounts()->isSignedIn() && accounts()->getAccountId() == accountId) {
            size_t known = children()->userIds.size();
            takeAccountAndChildren(data);
            if (hasUnsentFrom(known)) return userDownload(completion, cancelled);
        }
        if (succeeded) HistoryManager::getInstance()->sendWaiting();
        if (completion) completion(succeeded, succeeded ? "" : fields::getText(data, "errorCode"));
    };
    network()->userDownload(accountId, accounts()->currentGroupId, children()->getJsonAllUserData(time), onReply,
                            cancelled);
}

void SyncManagerCC::userCheckSyncStatus(Completion completion)
{
    network()->userCheckSyncStatus(accounts()->getAccountId(), [completion](bool succeeded, Json::Value& data) {
        tell(completion, succeeded, data);
    });
}

// --- One child

static void giveToAccount(UserInfoCC* child)
{
    child->user.accountId = accounts()->getAccountId();
    child->user.groupId = accounts()->currentGroupId;
}

void SyncManagerCC::userCreate(UserInfoCC* child, Completion completion, Cancelled cancelled)
{
    if (!accounts()->isSignedIn()) return completion(false, "account not signed in");
    // A try that seemed to fail may have arrived, and another id would make twins.
    if (!UserInfoCC::isUsableId(child->id)) child->setUserId(children()->generateUserUUID());
    giveToAccount(child);
    children()->recordLastPlay(child);
    child->user.dailyInfo.needToUpload = true;
    auto onReply = [completion](bool succeeded, Json::Value& data) { tell(completion, succeeded, data); };
    network()->userCreate(children()->getJsonUserData(child, 0), onReply, cancelled);
}

void SyncManagerCC::userSync(UserInfoCC* child, Completion completion, Cancelled cancelled)
{
    auto onReply = [child, completion](bool succeeded, Json::Value& data) {
        if (succeeded) {
            child->user.isSync = true;
            giveToAccount(child);
        }
        tell(completion, succeeded, data);
    };
    network()->userSync(accounts()->getAccountId(), child->id, onReply, cancelled);
}

void SyncManagerCC::userDelete(const std::string& userId, Completion completion, Cancelled cancelled)
{
    auto onReply = [completion](bool succeeded, Json::Value& data) {
        completion(succeeded || data["errorCode"] == "CU02", getErrorText(data));
    };
    network()->userDelete(accounts()->getAccountId(), userId, onReply, cancelled);
}

void SyncManagerCC::userGetGameStats(UserInfoCC* child, Completion completion, Cancelled cancelled)
{
    if (child->id.empty() || VeskDeviceDataCC::getInstance()->installId.empty()) {
        if (completion) completion(false, child->id.empty() ? "Wrong userId" : "installId not found");
        return;
    }
    auto onReply = [child, completion](bool succeeded, Json::Value& data) {
        if (succeeded) UserInfoCC::mergeExtInfo(child->ext, data);
        tell(completion, succeeded, data);
    };
    int historyMode = child->ext.didFirstDownload ? 1 : 2;
    network()->userGetGameStats(child->id, DeviceInfo::getTimeOffset(), child->ext.lastUpdateDate, historyMode, true,
                                onReply, cancelled);
}
