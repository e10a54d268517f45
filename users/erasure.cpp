#include "users/erasure.h"

#include "engine/services/files.h"
#include "net/account_manager_cc.h"
#include "users/history_manager.h"
#include "users/stored_children.h"
#include "users/user_manager_cc.h"

void eraseChild(const std::string& userId)
{
    UserManagerCC::getInstance()->removeUser(userId);
    if (UserInfoCC child(userId); child.id == userId) child.remove();
    HistoryManager::getInstance()->removeChild(userId);
}

// An earlier sign-out may have left some that no list names.
static std::vector<std::string> findChildrenOf(const std::string& accountId)
{
    std::vector<std::string> ids = findStoredChildren();
    std::erase_if(ids, [&accountId](auto& id) { return UserInfoCC(id).user.accountId != accountId; });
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
