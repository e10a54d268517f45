#include "users/user_manager_cc.h"

#include "engine/services/files.h"
#include "engine/services/value_file.h"
#include "foundation/app_link.h"
#include "foundation/format_text.h"
#include "foundation/localization_manager.h"
#include "foundation/native_alert.h"
#include "foundation/record_file.h"
#include "foundation/time_manager_cc.h"
#include "foundation/uuid_generator.h"
#include "foundation/vesk_device_data_cc.h"
#include "foundation/vesk_time_converter.h"
#include "foundation/vesk_util.h"
#include "net/account_manager_cc.h"
#include "users/records/record_place.h"
#include "users/stored_children.h"

std::string getUserManagerCCPath()
{
    return Files::getInstance()->getWritablePath() + "usermanager";
}

UserManagerCC* UserManagerCC::getInstance()
{
    static UserManagerCC manager;
    return &manager;
}

// --- The list and its file

void UserManagerCC::init()
{
    userIds.clear();
    users.clear();
    setCurrentUserInfo(nullptr);
    pendingCurrentUserId.clear();
    numLocalUsers = numSyncUsers = numHiddenUsers = 0;
    uploads_.clear();
    unreadIds_.clear();
    gameName_.clear();
    gameLevel_ = 0;
    gameMode_ = GameModeEnum::none;
}

// Not when its file is lost or can't be read: the next start may find it.
static bool isAccountKnown()
{
    if (AccountManagerCC::getInstance()->isSignedIn()) return true;
    return readValueMap(AccountManagerCC::getAccountManagerCCPath())["currentAccountId"] == Value("");
}

void UserManagerCC::restore()
{
    init();
    ValueMap stored = readValueMap(getPlaceToRead(getUserManagerCCPath()));
    bool isWhole = stored["userIds"].getKind() == Value::Kind::vector;
    for (const Value& item : stored["userIds"].asVector()) {
        std::string id = item.asString();
        if (loadUserInfo(id)) continue;
        if (Files::getInstance()->exists(getUserInfoPath(id)))
            unreadIds_.push_back(id);
        else
            isWhole = false;
    }
    if (!isWhole) findUnlisted();
    setCurrentUserInfo(findUserInfo(stored["currentUserId"].asString()));
    refreshNumUsers();
    if (!isWhole && !users.empty()) save();
    // A kill or a bad file may have come in the way when somebody signed in or out.
    if (isAccountKnown()) removeAccountUsers();
    setHiddenLocalUser(AccountManagerCC::getInstance()->isRemoteAccess());
}

// By their own files, when the list is damaged or lost. Those of other accounts have signed out.
void UserManagerCC::findUnlisted()
{
    unreadIds_.clear(); // they are found again
    for (const std::string& id : findStoredChildren())
        if (!UserInfoCC(id).isForeign() && !loadUserInfo(id)) unreadIds_.push_back(id);
}

void UserManagerCC::save()
{
    ValueVector ids(userIds.begin(), userIds.end());
    for (const std::string& id : unreadIds_)
        if (!users.contains(id)) ids.emplace_back(id);
    ValueMap stored{{"userIds", Value(std::move(ids))}, {"currentUserId", Value(currentUserId)}};
    writeRecordFile(stored, getPlaceToSave(getUserManagerCCPath()), "Saving user data failed");
}

UserInfoCC* UserManagerCC::makeUserInfo(const std::string& id)
{
    return made_.emplace_back(std::make_unique<UserInfoCC>(id)).get();
}

UserInfoCC* UserManagerCC::loadUserInfo(const std::string& id)
{
    if (users.contains(id) || !UserInfoCC::isUsableId(id)) return findUserInfo(id);
    UserInfoCC* child = makeUserInfo(id);
    if (child->id != id) return nullptr;
    enlist(child);
    return child;
}

// That version wrote another child's id into the second file, and lost the child from the list.
bool UserManagerCC::recoverUsers_1_2_0()
{
    const std::string prefix = "userextinfo_";
    bool recovered = false;
    for (const std::string& file : Files::getInstance()->listFiles(Files::getInstance()->getWritablePath())) {
        if (!file.starts_with(prefix)) continue;
        std::string id = file.substr(prefix.size());
        if (users.contains(id)) continue;
        ValueMap ext = readValueMap(getUserExtInfoPath(id));
        if (ext.empty() || ext["userId"].asString() == id) continue;
        if (UserInfoCC* child = loadUserInfo(id)) {
            child->save();
            recovered = true;
        }
    }
    return recovered;
}

void UserManagerCC::refreshNumUsers()
{
    numLocalUsers = numSyncUsers = numHiddenUsers = 0;
    for (auto& [id, child] : users) {
        if (child->user.isHidden) {
            ++numHiddenUsers;
            continue;
        }
        if (!current_ || id == currentUserId || id == pendingCurrentUserId) setCurrentUserInfo(child);
        if (id == pendingCurrentUserId) pendingCurrentUserId.clear();
        ++(child->isBound() ? numSyncUsers : numLocalUsers);
    }
}

UserInfoCC* UserManagerCC::findUserInfo(const std::string& id) const
{
    auto found = users.find(id);
    return found != users.end() ? found->second : nullptr;
}

std::vector<UserInfoCC*> UserManagerCC::getUserInfoList() const
{
    std::vector<UserInfoCC*> shown;
    for (const std::string& id : userIds)
        if (UserInfoCC* child = findUserInfo(id); child && !child->user.isHidden) shown.push_back(child);
    return shown;
}

// --- The current child

void UserManagerCC::setCurrentUserInfo(UserInfoCC* child)
{
    currentUserId = child ? child->id : "";
    if (std::exchange(current_, child) == child) return;
    for (auto& callback : childChanged_) callback();
}

const UserRawInfoCC& UserManagerCC::getRecord() const
{
    static const UserRawInfoCC blank;
    return current_ ? current_->user : blank;
}

void UserManagerCC::chooseCurrentUserId(const std::string& id)
{
    if (UserInfoCC* child = findUserInfo(id)) {
        setCurrentUserInfo(child);
        save();
    }
}

void UserManagerCC::setCurrentSyncUser()
{
    for (auto& [id, child] : users)
        if (!child->user.isHidden && child->isBound()) return setCurrentUserInfo(child);
}

void UserManagerCC::chooseNewUser()
{
    if (currentUserId != UserInfoCC::kNewUserId) formerUserId_ = currentUserId;
    UserInfoCC* child = makeUserInfo(UserInfoCC::kNewUserId);
    child->user.name = UserInfoCC::kDefaultName;
    child->user.userOptions = {{"isUsingNumpad", false},
                               {"isHelpOptionEnabled", true},
                               {"isUsingDyslexicFont", false},
                               {"isLeftHanded", false},
                               {"isUsingMetricOnly", true}};
    child->user.birthMonth = 1;
    child->user.birthYear = 2000;
    child->user.internalId = generateUserUUID();
    setCurrentUserInfo(child);
}

bool UserManagerCC::saveCurrentUserInfo(bool markForUpload)
{
    if (!current_) return false;
    if (markForUpload) {
        current_->user.needToUpload = true;
        current_->user.dailyInfo.needToUpload = true;
    }
    AppLink::childSaved();
    return current_->save();
}

void UserManagerCC::setOption(const std::string& name, bool on, UserInfoCC* child)
{
    if (!current_) return;
    (child ? child : current_)->user.userOptions[name] = on;
    if (child && child != current_) {
        child->user.needToUpload = true;
        child->save();
    }
    saveCurrentUserInfo(true);
}

// --- Coming

static int refuse(int reason, const std::string& textKey, int limit)
{
    std::string text = getAppText(textKey);
    VeskUtil::replaceAll(text, "(1)", std::to_string(limit));
    VeskUtil::replaceAll(text, "(2)", std::to_string(2 * limit));
    NativeAlert::show("", text, getAppText("[button]OK"));
    return reason;
}

int UserManagerCC::checkUserLimit(bool forAccount, bool forLocal)
{
    refreshNumUsers();
    auto* account = AccountManagerCC::getInstance();
    int limit = account->getMaxUserCnt();
    if (!account->isSignedIn()) return numLocalUsers <= 0 ? 0 : refuse(1, "[description]register on title", limit);

    bool isAccountFull = numSyncUsers >= limit, isDeviceFull = numLocalUsers >= limit;
    if (isDeviceFull && (forLocal || isAccountFull)) return refuse(1, "[user]local_user_limit", limit);
    if (isAccountFull && forAccount) return refuse(2, "[err]CU03", limit);
    return 0;
}

int UserManagerCC::registerUser(UserInfoCC* child, bool hasOwnId, bool makeCurrent)
{
    if (!hasOwnId) {
        for (const UserInfoCC* other : getUserInfoList())
            if (other->user.name == child->user.name) return 2;
        if (!UserInfoCC::isUsableId(child->id)) child->setUserId(generateUserUUID());
    }
    if (!UserInfoCC::isUsableId(child->id) || users.contains(child->id)) return 1;

    enlist(child);
    if (child == current_) currentUserId = child->id;
    refreshNumUsers();
    if (makeCurrent) setCurrentUserInfo(child);
    child->save();
    save();
    return 0;
}

int UserManagerCC::createDefaultUser()
{
    chooseNewUser();
    return registerUser(current_, false, true);
}

std::string UserManagerCC::generateUserUUID() const
{
    std::string id;
    do id = UUIDGenerator::randomUUID();
    while (users.contains(id));
    return id;
}

void UserManagerCC::recordLastPlay(UserInfoCC* child)
{
    if (!child) return;
    child->user.lastPlayDeviceName = VeskDeviceDataCC::getInstance()->deviceName;
    child->user.lastPlayInstallId = VeskDeviceDataCC::getInstance()->installId;
    child->user.lastPlayTimestamp = serverTimestamp();
}

void UserManagerCC::enlist(UserInfoCC* child)
{
    std::erase(unreadIds_, child->id);
    userIds.push_back(child->id);
    users[child->id] = child;
}

// --- Going

void UserManagerCC::unlist(std::string id)
{
    std::erase(userIds, id);
    users.erase(id);
    if (id == currentUserId) setCurrentUserInfo(nullptr);
}

void UserManagerCC::removeUser(const std::string& id)
{
    if (!users.contains(id)) return;
    unlist(id);
    refreshNumUsers();
    save();
}

void UserManagerCC::removeNewUser()
{
    if (currentUserId != UserInfoCC::kNewUserId) return;
    std::vector<UserInfoCC*> shown = getUserInfoList();
    auto former = std::ranges::find(shown, formerUserId_, &UserInfoCC::id);
    if (former == shown.end()) former = shown.begin();
    setCurrentUserInfo(shown.empty() ? nullptr : *former);
    refreshNumUsers();
    save();
}

void UserManagerCC::removeAccountUsers()
{
    std::map foreign(users);
    std::erase_if(foreign, [](auto& user) { return !user.second->isForeign(); });
    if (foreign.empty()) return;
    for (auto& [id, child] : foreign) {
        // The next download that names the child finds its files.
        if (child->hasUnsentChanges() || child->hasUnreadFile())
            child->save();
        else
            child->remove();
        unlist(id);
    }
    refreshNumUsers();
    save();
}

void UserManagerCC::removeAllUsers()
{
    for (auto& [id, child] : std::map(users)) {
        child->remove();
        unlist(id);
    }
    refreshNumUsers();
    save();
}

void UserManagerCC::setHiddenLocalUser(bool hidden)
{
    for (auto& [id, child] : users) {
        if (child->isBound() || child->user.isHidden == hidden) continue;
        child->user.isHidden = hidden;
        child->save();
    }
    refreshNumUsers();
}

// --- Time

int64_t UserManagerCC::serverTime()
{
    return int64_t(TimeManagerCC::getTimestamp());
}

std::string UserManagerCC::serverTimestamp()
{
    return VeskTimeConverter::convert_time_to_GMT_timestamp(serverTime());
}

std::string UserManagerCC::timestampAfter(const std::string& replaced)
{
    int64_t next = VeskTimeConverter::convert_GMT_timestamp_to_time(replaced) + 1;
    return VeskTimeConverter::convert_time_to_GMT_timestamp(std::max(serverTime(), next));
}

static int64_t getLocalDayNumber(int64_t time)
{
    constexpr int kDay = 86400;
    return VeskTimeConverter::convert_GMT_timestamp_to_time(
               VeskTimeConverter::convert_time_to_custom_format(time, "%Y-%m-%d 00:00:00")) /
           kDay;
}

std::string UserManagerCC::localizedTimeGap(const std::string& timestamp)
{
    if (timestamp.empty()) return "";
    int64_t days = getLocalDayNumber(serverTime()) -
                   getLocalDayNumber(VeskTimeConverter::convert_GMT_timestamp_to_time(timestamp));
    return days < 1 ? getAppText("[purchase3]Today")
                    : fillText(getAppText("[date]days_before"), {std::to_string(days)});
}
