#include "net/account_manager_cc.h"

AccountManagerCC* AccountManagerCC::getInstance()
{
    static AccountManagerCC manager;
    return &manager;
}

// Nobody can sign in yet.
void AccountManagerCC::checkId(std::function<void()> completion)
{
    if (completion) completion();
}

void AccountManagerCC::signOff(bool, bool)
{
    currentAccountId = currentGroupId = "";
    currentAccountInfo = nullptr;
}
