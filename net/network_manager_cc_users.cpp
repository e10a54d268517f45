#include "net/network_manager_cc.h"

#include <json/value.h>

#include "foundation/device_info.h"
#include "foundation/vesk_device_data_cc.h"
#include "net/account_manager_cc.h"
#include "net/classroom_manager.h"

static std::string getGroupId()
{
    return AccountManagerCC::getInstance()->currentGroupId;
}

static Json::Value describeDevice(const std::string& accountId, const std::string& groupId)
{
    Json::Value device = VeskDeviceDataCC::getInstance()->getJson();
    device["accountId"] = accountId;
    device["groupId"] = groupId;
    return device;
}

// Null when there are none.
template <class Items>
static Json::Value toArray(const Items& items)
{
    Json::Value array;
    for (auto& item : items) array.append(item);
    return array;
}

// --- Records

static Json::Value describeChanges(const std::string& accountId, const std::string& groupId, const Json::Value& records)
{
    Json::Value request;
    request["device"] = describeDevice(accountId, groupId);
    if (records.empty()) return request;
    request["user"] = records;
    NetworkManagerCC::getInstance()->setSyncStatus(NetworkManagerCC::SyncStatus::sent);
    return request;
}

void NetworkManagerCC::userUpload(Text accountId, Text groupId, const Json::Value& records, Completion completion)
{
    Json::Value request = describeChanges(accountId, groupId, records);
    sendRequest("user/upload", request, completion);
}

void NetworkManagerCC::userDownload(Text accountId, Text groupId, const Json::Value& records, Completion completion,
                                    Cancelled cancelled)
{
    Json::Value request = describeChanges(accountId, groupId, records);
    auto* accounts = AccountManagerCC::getInstance();
    if (accounts->isUsedInClassroom()) request["selectedUserId"] = ClassroomManager::getInstance()->getCurrentUserId();
    if (accounts->isRemoteAccess()) request["selectedUserId"] = accounts->getRemoteAccessUserId();
    sendRequest("user/download", request, completion, true, false, cancelled);
}

void NetworkManagerCC::userCheckSyncStatus(Text accountId, Completion completion, Cancelled cancelled)
{
    postWithBlocker("user/checkSyncStatus", {{"accountId", accountId}, {"groupId", getGroupId()}}, completion,
                    cancelled);
}

// --- Whose child it is

void NetworkManagerCC::userCreate(const Json::Value& record, Completion completion, Cancelled cancelled)
{
    postWithBlocker("user/create",
                    {{"device", describeDevice(getAccountId(), getGroupId())}, {"user", toArray(std::array{record})}},
                    completion, cancelled);
}

void NetworkManagerCC::userDelete(Text accountId, Text userId, Completion completion, Cancelled cancelled)
{
    postWithBlocker("user/delete", {{"accountId", accountId}, {"groupId", getGroupId()}, {"userId", userId}},
                    completion, cancelled);
}

void NetworkManagerCC::userSync(Text accountId, Text userId, Completion completion, Cancelled cancelled)
{
    postWithBlocker("user/sync", {{"accountId", accountId}, {"groupId", getGroupId()}, {"userId", userId}}, completion,
                    cancelled);
}

void NetworkManagerCC::userMigration(const std::vector<std::string>& keptIds,
                                     const std::vector<std::string>& deletedIds, Completion completion,
                                     Cancelled cancelled)
{
    postWithBlocker(
        "user/migration",
        {{"accountId", getAccountId()}, {"remainUserIdV", toArray(keptIds)}, {"deleteUserIdV", toArray(deletedIds)}},
        completion, cancelled);
}

void NetworkManagerCC::userGetProfiles(Text accountId, Completion completion)
{
    postWithSpinner("user/getProfiles", {{"accountId", accountId}}, completion);
}

// --- What was played

void NetworkManagerCC::userGetGameStats(Text userId, float timezoneOffset, Text lastUpdateDate, int historyMode,
                                        bool historyCount, Completion completion, Cancelled cancelled)
{
    postWithBlocker("user/getGameStats",
                    {{"userId", userId},
                     {"timezoneOffset", timezoneOffset},
                     {"lastUpdateDate", lastUpdateDate},
                     {"getGameHistory", historyMode},
                     {"getGameHistoryCount", historyCount}},
                    completion, cancelled);
}

void NetworkManagerCC::setHistory(Text accountId, Text userId, const Json::Value& games, Completion completion,
                                  bool getHistory)
{
    Json::Value request = games;
    request["userId"] = userId;
    request["accountId"] = accountId;
    if (getHistory) {
        request["getHistory"] = true;
        request["timezoneOffset"] = DeviceInfo::getTimeOffset();
    }
    sendRequest("user/setHistory", request, completion);
}

void NetworkManagerCC::getHistory(Text userId, Completion completion)
{
    post("user/getHistory", {{"userId", userId}, {"timezoneOffset", DeviceInfo::getTimeOffset()}}, completion);
}
