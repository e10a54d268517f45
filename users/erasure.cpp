#include "users/erasure.h"

#include "engine/services/files.h"
#include "engine/services/unreadable_files.h"
#include "engine/services/value_file.h"
#include "net/account_manager_cc.h"
#include "users/history_manager.h"
#include "users/stored_children.h"
#include "users/user_manager_cc.h"

void eraseChild(const std::string& userId)
{
    UserManagerCC::getInstance()->removeUser(userId);
    UserInfoCC child(userId);
    child.setUserId(userId); // also of one that can't be read
    child.remove();
    HistoryManager::getInstance()->removeChild(userId);
}

// An earlier sign-out may have left some that no list names, and what is left of a damaged file may tell whose it is.
static std::vector<std::string> findChildrenOf(const std::string& accountId)
{
    ValueText account;
    account.key("accountId");
    account.add(std::string_view(accountId));
    std::vector<std::string> ids = findStoredChildren();
    std::erase_if(ids, [&](auto& id) {
        return Files::getInstance()->getString(getUserInfoPath(id)).find(account.text) == std::string::npos;
    });
    return ids;
}

void eraseAccount()
{
    auto* account = AccountManagerCC::getInstance();
    if (!account->isSignedIn()) return;
    std::string accountId = account->getAccountId();
    for (const std::string& id : findChildrenOf(accountId)) eraseChild(id); // first: who signs off sends what is left
    account->signOff(false, true);
    std::string info = AccountManagerCC::getAccountInfoPath(accountId);
    Files::getInstance()->removeFile(info);
    UnreadableFiles::removeBeside(info);
    UnreadableFiles::removeBeside(AccountManagerCC::getAccountManagerCCPath());
    UnreadableFiles::removeBeside(Files::getInstance()->getWritablePath() + "preferences"); // the parent's phone number
}
