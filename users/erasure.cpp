#include "users/erasure.h"

#include "engine/services/files.h"
#include "net/account_manager_cc.h"
#include "users/history_manager.h"
#include "users/user_manager_cc.h"

void eraseChild(const std::string& userId)
{
    UserManagerCC::getInstance()->removeUser(userId);
    if (UserInfoCC child(userId); child.id == userId) child.remove();
    HistoryManager::getInstance()->removeChild(userId);
}

// By their files: an earlier sign-out may have left some that no list names.
static std::vector<std::string> findChildrenOf(const std::string& accountId)
{
    auto* files = Files::getInstance();
    std::string prefix = getUserInfoPath("").substr(files->getWritablePath().size());
    std::vector<std::string> ids;
    for (const std::string& file : files->listFiles(files->getWritablePath())) {
        if (!file.starts_with(prefix)) continue;
        if (UserInfoCC child(file.substr(prefix.size())); child.user.accountId == accountId) ids.push_back(child.id);
    }
    return ids;
}

void eraseAccount()
{
    auto* account = AccountManagerCC::getInstance();
    if (!account->isSignedIn()) return;
    std::string accountId = account->getAccountId();
    std::vector<std::string> children = findChildrenOf(accountId);
    account->signOff(false, true);
    for (const std::string& id : children) eraseChild(id);
    Files::getInstance()->removeFile(AccountManagerCC::getAccountInfoPath(accountId));
}
