#pragma once

#include <functional>
#include <string>

struct AccountRawInfoCC {
    std::string accountId, email, accountType;
};

// The parent, school or class account that the device is signed in to.
class AccountManagerCC
{
public:
    static AccountManagerCC* getInstance();

    bool isSignedIn() const { return currentAccountInfo != nullptr; }
    bool isUsedInSchool() const { return isSignedIn() && currentAccountInfo->accountType == "school"; }
    void checkId(std::function<void()> completion);
    void signOff(bool goToTitle, bool clearClassroom);

    std::string currentAccountId, currentGroupId;
    AccountRawInfoCC* currentAccountInfo = nullptr;

private:
    AccountManagerCC() = default;
};
