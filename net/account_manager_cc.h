#pragma once

#include <functional>
#include <json/forwards.h>
#include <string>

#include "net/account_raw_info_cc.h"

// The parent, school or class account that the device is signed in to.
class AccountManagerCC
{
public:
    static AccountManagerCC* getInstance();

    // --- In and out
    void signIn(std::string email, std::string accountId, std::string groupId, std::string accountType, bool isSignup);
    // Takes the account's children off the device, and the carts.
    void signOff(bool returnToTitle, bool clearClassroom);
    // Asks the server for the phone number and the outside identities. Who waits gets a spinner.
    void checkId(std::function<void()> completion);

    // --- Which account
    bool isSignedIn() const { return currentAccountInfo != nullptr; }
    std::string getAccountId() const { return isSignedIn() ? currentAccountInfo->accountId : ""; }
    std::string getEmail() const { return isSignedIn() ? currentAccountInfo->email : ""; }
    std::string getAccountType() const { return isSignedIn() ? currentAccountInfo->accountType : ""; }
    std::string getShownName() const; // its address; without one its phone number, or else its id
    bool isKakaoAccount() const { return getAccountType() == "kakao"; }
    bool isGoogleAccount() const { return getAccountType() == "google"; }
    bool isSocialAccount() const { return isKakaoAccount() || isGoogleAccount(); }
    bool isUsedInClassroom() const { return getAccountType() == "classroom" && !isRemoteAccess(); }
    bool isUsedInSchool() const { return getAccountType() == "school" && !isRemoteAccess(); }
    bool isAtSchool() const { return isUsedInSchool() || isUsedInClassroom(); }
    int getMaxUserCnt() const; // how many children it may hold
    void setRecommendConnectKakao(bool recommend) { recommendConnectKakao = recommend; }
    bool haveToConnectKakao() const;

    // --- A student who plays at home under the school's account
    void setRemoteAccessInfo(const std::string& userId, const std::string& school, const std::string& teacher);
    std::string getRemoteAccessUserId() const;
    bool isRemoteAccess() const { return !getRemoteAccessUserId().empty(); }

    // --- Changes, stored at once
    void updateAccountInfo(const Json::Value& account); // what the server leaves out stays
    void changeEmail(const std::string& email);
    void changeGroup(const std::string& groupId, const std::string& groupEmail);

    // --- Files
    void restore(); // in place of what is in memory
    void save() const;
    void saveCurrentAccountInfo() const;
    bool loadAccountInfo(const std::string& accountId);
    static std::string getAccountInfoPath(const std::string& accountId);
    static std::string getAccountManagerCCPath();

    std::string currentAccountId, currentGroupId, currentGroupEmail, syncTimestamp;
    int maxUserCount = 1;
    double startTimestamp = -1;
    AccountRawInfoCC* currentAccountInfo = nullptr; // null: signed off
    bool recommendConnectKakao = false;

private:
    AccountManagerCC() { restore(); }
    void setAccountInfo(AccountRawInfoCC info);
    void forgetAccount();
    void leaveProvider() const;

    AccountRawInfoCC accountInfo_;
};
