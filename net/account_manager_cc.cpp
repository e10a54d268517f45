#include "net/account_manager_cc.h"

#include <json/value.h>

#include "engine/services/key_value_store.h"
#include "engine/services/value_file.h"
#include "foundation/app_kvs_manager.h"
#include "foundation/app_link.h"
#include "foundation/fields.h"
#include "foundation/language_manager.h"
#include "foundation/record_file.h"
#include "foundation/vesk_analytics.h"
#include "foundation/vesk_util.h"
#include "net/classroom_manager.h"
#include "net/network_manager_cc.h"
#include "net/school_manager_cc.h"
#include "net/sign_in_providers.h"

AccountManagerCC* AccountManagerCC::getInstance()
{
    static AccountManagerCC manager;
    return &manager;
}

void AccountManagerCC::setAccountInfo(AccountRawInfoCC info)
{
    accountInfo_ = std::move(info);
    currentAccountInfo = &accountInfo_;
}

void AccountManagerCC::forgetAccount()
{
    accountInfo_ = {};
    currentAccountInfo = nullptr;
    currentAccountId = currentGroupId = currentGroupEmail = syncTimestamp = "";
}

// --- In and out

static int getEventCode(const std::string& accountType)
{
    static const std::map<std::string, int> codes = {{"kakao", 1}, {"google", 2}, {"personal", 3},
                                                     {"apple", 4}, {"phone", 5},  {"school", 11}};
    auto found = codes.find(accountType);
    return found == codes.end() ? -1 : found->second;
}

void AccountManagerCC::signIn(std::string email, std::string accountId, std::string groupId, std::string accountType,
                              bool isSignup)
{
    if (accountId.empty()) return;
    // A lost file may have signed the last account off, and left its children here.
    setRemoteAccessInfo("", "", "");
    setAccountInfo({accountId, email, accountType});
    currentAccountId = accountId;
    currentGroupId = groupId;
    currentGroupEmail = email;
    saveCurrentAccountInfo(); // before the file that names it
    save();
    AppLink::accountChanged();
    AppKVSManager::setAccountTypeLastSignIn(accountType);
    VeskAnalytics::trackEvent(
        isSignup ? "vmSignupComplete" : "vmSigninComplete",
        ValueMap{{"accountType", Value(getEventCode(accountType))}, {"guest", Value(0)}, {"loginwall", Value(0)}});
    checkId({});
}

void AccountManagerCC::checkId(std::function<void()> completion)
{
    AppKVSManager::setCurrentAppleID("");
    if (!isSignedIn()) {
        if (completion) completion();
        return;
    }
    std::string asked = getAccountId();
    NetworkManagerCC::getInstance()->accountCheckID(
        asked, bool(completion), [this, asked, completion](bool succeeded, Json::Value& data) {
            if (succeeded && asked == getAccountId()) {
                if (LanguageManager::getInstance()->isKo())
                    recommendConnectKakao = !fields::getFlag(data, "kakaoConnected");
                AppKVSManager::setCurrentAppleID(fields::getText(data, "appleId"));
                AppKVSManager::setCurrentPhoneNumber(fields::getText(data, "phoneNumber"));
            }
            if (completion) completion();
        });
}

void AccountManagerCC::leaveProvider() const
{
    if (isKakaoAccount()) SignInProviders::kakaoLogout();
    if (isGoogleAccount()) SignInProviders::googleSignOut();
    SignInProviders::_kakaoAccessToken = SignInProviders::_appleIdentityToken =
        SignInProviders::_appleAuthorizationCode = "";
}

void AccountManagerCC::signOff(bool returnToTitle, bool clearClassroom)
{
    if (isSignedIn()) {
        AppLink::accountLeaves();
        KeyValueStore::getInstance()->setString("lastAccountType", getAccountType());
    }
    leaveProvider();
    forgetAccount();
    save();

    setRemoteAccessInfo("", "", "");
    AppLink::accountChanged();
    SchoolManagerCC::getInstance()->empty();
    if (clearClassroom) ClassroomManager::getInstance()->clear();

    AppKVSManager::setCurrentAppleID("");
    AppKVSManager::setEnableAutoSignOff(false);
    AppKVSManager::setLastExitTimeS("");
    AppKVSManager::setCurrentPhoneNumber("");
    AppKVSManager::setABT202305("D");
    // Else the next family would read that its progress is saved.
    NetworkManagerCC::getInstance()->setSyncStatus(NetworkManagerCC::SyncStatus::none);
    KeyValueStore::getInstance()->flush();
    if (returnToTitle) AppLink::goHome();
}

// --- Which account

std::string AccountManagerCC::getShownName() const
{
    if (std::string email = getEmail(); !email.empty() && email != "none") return email;
    std::string number = AppKVSManager::getCurrentPhoneNumber();
    return number.empty() ? getAccountId() : number;
}

int AccountManagerCC::getMaxUserCnt() const
{
    return isSignedIn() ? std::max(maxUserCount, 1) : 1;
}

bool AccountManagerCC::haveToConnectKakao() const
{
    return recommendConnectKakao && LanguageManager::getInstance()->isKo() && !isAtSchool() &&
           SignInProviders::offersKakao();
}

// Without it the whole class would come, so the account's own file has it too.
static constexpr char kStudent[] = "remoteAccessUserId";

void AccountManagerCC::setRemoteAccessInfo(const std::string& userId, const std::string& school,
                                           const std::string& teacher)
{
    auto* store = KeyValueStore::getInstance();
    store->setString(kStudent, userId);
    store->setString("remoteAccessSchool", school);
    store->setString("remoteAccessTeacher", teacher);
    store->flush();
    if (!isSignedIn()) return;
    currentAccountInfo->reference[kStudent] = userId;
    saveCurrentAccountInfo();
}

std::string AccountManagerCC::getRemoteAccessUserId() const
{
    if (!isSignedIn()) return "";
    auto known = currentAccountInfo->reference.find(kStudent);
    return known != currentAccountInfo->reference.end() ? known->second
                                                        : KeyValueStore::getInstance()->getString(kStudent);
}

// --- Changes

static void takeText(const Json::Value& object, const std::string& key, std::string& text)
{
    const Json::Value& member = fields::get(object, key);
    if (!member.isNull() && member.isConvertibleTo(Json::stringValue)) text = member.asString();
}

void AccountManagerCC::updateAccountInfo(const Json::Value& account)
{
    if (!isSignedIn()) return;
    takeText(account, "accountId", currentAccountInfo->accountId);
    takeText(account, "email", currentAccountInfo->email);
    takeText(account, "accountType", currentAccountInfo->accountType);
    if (const Json::Value& reference = fields::get(account, "reference"); reference.isObject())
        for (const std::string& name : reference.getMemberNames())
            currentAccountInfo->reference[name] = fields::getText(reference, name);
    saveCurrentAccountInfo();
    save();
}

void AccountManagerCC::changeEmail(const std::string& email)
{
    if (!isSignedIn()) return;
    currentAccountInfo->email = email;
    saveCurrentAccountInfo();
    save();
}

void AccountManagerCC::changeGroup(const std::string& groupId, const std::string& groupEmail)
{
    currentGroupId = groupId;
    currentGroupEmail = groupEmail;
    save();
}

// --- Files

std::string AccountManagerCC::getAccountManagerCCPath()
{
    return Files::getInstance()->getWritablePath() + "accountmanager";
}

// The id is the server's and must not lead out of the folder.
std::string AccountManagerCC::getAccountInfoPath(const std::string& accountId)
{
    return Files::getInstance()->getWritablePath() + "accountrawinfo_" + VeskUtil::urlEncode(accountId);
}

void AccountManagerCC::restore()
{
    forgetAccount();
    maxUserCount = 1;
    startTimestamp = -1;
    recommendConnectKakao = false;

    ValueMap stored = readValueMap(getAccountManagerCCPath());
    std::string accountId = stored["currentAccountId"].asString();
    if (accountId.empty() || !loadAccountInfo(accountId)) return;
    currentAccountId = accountId;
    currentGroupId = stored["currentGroupId"].asString();
    currentGroupEmail = stored["currentGroupEmail"].asString();
    // Teachers sign in with an address. A student's sign-in was cut short: who it is isn't known.
    if (isUsedInSchool() && getEmail().empty() && currentGroupEmail.empty()) return forgetAccount();
    syncTimestamp = stored["syncTimestamp"].asString();
    startTimestamp = stored["startTimestamp"].asDouble();
    maxUserCount = stored["maxUserCount"].asInt();
}

void AccountManagerCC::save() const
{
    writeRecordFile({{"currentAccountId", Value(currentAccountId)},
                     {"currentGroupId", Value(currentGroupId)},
                     {"currentGroupEmail", Value(currentGroupEmail)},
                     {"syncTimestamp", Value(syncTimestamp)},
                     {"maxUserCount", Value(maxUserCount)},
                     {"startTimestamp", Value(startTimestamp)}},
                    getAccountManagerCCPath(), "Saving account data failed");
}

bool AccountManagerCC::loadAccountInfo(const std::string& accountId)
{
    ValueMap stored = readValueMap(getAccountInfoPath(accountId));
    if (stored.empty()) return false;
    AccountRawInfoCC info{stored["accountId"].asString(), stored["email"].asString(), stored["accountType"].asString()};
    for (auto& [name, value] : stored["reference"].asMap()) info.reference[name] = value.asString();
    setAccountInfo(std::move(info));
    return true;
}

void AccountManagerCC::saveCurrentAccountInfo() const
{
    if (!isSignedIn()) return;
    ValueMap reference;
    for (auto& [name, text] : currentAccountInfo->reference) reference[name] = Value(text);
    writeRecordFile({{"accountId", Value(getAccountId())},
                     {"email", Value(getEmail())},
                     {"accountType", Value(getAccountType())},
                     {"reference", Value(reference)}},
                    getAccountInfoPath(getAccountId()), "Saving account data filed");
}
