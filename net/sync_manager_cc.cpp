#include "net/sync_manager_cc.h"

#include <json/value.h>

#include "foundation/localization_manager.h"
#include "net/account_manager_cc.h"
#include "net/network_manager_cc.h"
#include "users/user_info_cc.h"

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

static NetworkManagerCC::Completion tell(SyncManagerCC::Completion completion)
{
    return [completion](bool succeeded, Json::Value& data) {
        if (completion) completion(succeeded, succeeded ? "" : getAppText("[err]" + data["errorCode"].asString()));
    };
}

// No records travel yet.
void SyncManagerCC::userUpload(Completion completion)
{
    network()->userUpload(accounts()->currentAccountId, accounts()->currentGroupId, 0, tell(completion));
}

void SyncManagerCC::userDownload(Completion completion, Cancelled cancelled)
{
    network()->userDownload(
        accounts()->currentAccountId, accounts()->currentGroupId, 0,
        [completion](bool succeeded, Json::Value& data) { completion(succeeded, data["errorCode"].asString()); },
        cancelled);
}

void SyncManagerCC::userCreate(UserInfoCC*, Completion completion, Cancelled cancelled)
{
    network()->userCreate({}, tell(completion), cancelled);
}

void SyncManagerCC::userSync(UserInfoCC* child, Completion completion, Cancelled cancelled)
{
    network()->userSync(accounts()->currentAccountId, child->id, tell(completion), cancelled);
}

void SyncManagerCC::userDelete(const std::string& userId, Completion completion, Cancelled cancelled)
{
    network()->userDelete(accounts()->currentAccountId, userId, tell(completion), cancelled);
}

void SyncManagerCC::userGetGameStats(UserInfoCC* child, Completion completion, Cancelled cancelled)
{
    network()->userGetGameStats(child->id, 0, "", 2, true, tell(completion), cancelled);
}

void SyncManagerCC::userCheckSyncStatus(Completion completion)
{
    network()->userCheckSyncStatus(accounts()->currentAccountId, tell(completion));
}
