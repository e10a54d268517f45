// What UserManagerCC sends to the server, and what it takes from there.

#include <json/value.h>

#include "foundation/app_link.h"
#include "foundation/fields.h"
#include "foundation/vesk_util.h"
#include "net/account_manager_cc.h"
#include "users/records/record_codec.h"
#include "users/user_manager_cc.h"

// What another account's child has won waits for that account: the server would refuse it without a word.
static bool isDue(const UserInfoCC* child)
{
    return !child->user.isHidden && child->user.needToUpload && !child->isForeign();
}

// --- Up

static Json::Value carry(UserInfoCC* child, UploadMark::Changes& upload)
{
    std::vector<UploadMark*> marks;
    Json::Value json = encodeUpload(*child, marks);
    for (const UploadMark* mark : marks) mark->carry(upload);
    return json;
}

Json::Value UserManagerCC::getJsonUserData(UserInfoCC* child, int64_t timestamp)
{
    UploadMark::Changes forgotten;
    return carry(child, timestamp ? uploads_[timestamp].emplace_back() : forgotten);
}

Json::Value UserManagerCC::getJsonAllUserData(int64_t timestamp)
{
    UploadMark::Changes upload;
    Json::Value all;
    for (auto& [id, child] : users)
        if (isDue(child)) all.append(carry(child, upload));
    if (timestamp) uploads_[timestamp].push_back(std::move(upload));
    return all;
}

// The changes that the server has for certain. Uploads of the same second can't be told apart,
// but each carries what the one before it did: a success vouches for the oldest.
UploadMark::Changes UserManagerCC::takeUpload(bool succeeded, int64_t timestamp)
{
    auto found = uploads_.find(timestamp);
    if (found == uploads_.end()) return {};
    auto& uploads = found->second;
    UploadMark::Changes accepted;
    if (succeeded) {
        accepted = std::move(uploads.front());
        uploads.pop_front();
    } else {
        uploads.pop_back();
    }
    if (uploads.empty()) uploads_.erase(found);
    return accepted;
}

static void settle(UserInfoCC* child, const UploadMark::Changes& accepted)
{
    std::vector<UploadMark*> marks;
    encodeUpload(*child, marks);
    bool hadPlan = child->plan.needToUpload, isLeftOver = false;
    for (UploadMark* mark : marks) {
        if (mark->isCarriedBy(accepted)) *mark = false;
        isLeftOver = isLeftOver || *mark;
    }
    if (isLeftOver && !child->user.needToUpload) child->user.needToUpload = true;
    if (hadPlan) child->savePlan();
    child->save();
}

void UserManagerCC::completeUploadUser(UserInfoCC* child, bool succeeded, int64_t timestamp)
{
    settle(child, takeUpload(succeeded, timestamp));
}

void UserManagerCC::completeUpload(bool succeeded, int64_t timestamp)
{
    UploadMark::Changes accepted = takeUpload(succeeded, timestamp);
    for (auto& [id, child] : users)
        if (isDue(child)) settle(child, accepted);
}

// --- Down

static void takeOver(UserInfoCC* child, const Json::Value& json)
{
    Value record;
    VeskUtil::convertJsonToMap(json, record);
    if (json["dailyV2Info"].isObject()) decodeDailyPlan(child->plan, record.asMap()["dailyV2Info"], true);
    const UserRawInfoCC before = child->user;
    child->import(record, true);
    // Time alone is no reason for an upload, so the server may lack the latest.
    UserRawInfoCC& user = child->user;
    if (user.totalPlayingTime() < before.totalPlayingTime())
        user.playingTime = std::max(user.playingTime, before.playingTime);
    if (user.totalNonplayingTime() < before.totalNonplayingTime())
        user.nonplayingTime = std::max(user.nonplayingTime, before.nonplayingTime);
}

// As when it has come back from an older copy: it lacks stars that it had accepted.
static bool hasForgotten(const UserInfoCC* child, const Json::Value& stars)
{
    if (!fields::get(stars, "here").isInt()) return false;
    int here = stars["here"].asInt(), others = fields::getInt(stars, "others");
    return here < child->user.numStars && here + others < child->user.totalStars();
}

void UserManagerCC::importUser(const std::string& id, const Json::Value& json)
{
    bool isNew = !users.contains(id);
    UserInfoCC* child = isNew ? makeUserInfo(id) : users[id];
    bool isBlank = child->id.empty(); // its first file is missing or unreadable
    child->setUserId(id);
    if (hasForgotten(child, json["numStars"])) markForUpload(*child);
    // The server's copy would undo what it hasn't heard of. The next sync merges the two.
    if (isBlank || !child->hasUnsentChanges()) {
        const DailyPlanRaw ownPlan = child->plan;
        takeOver(child, json);
        if (isBlank) child->addRemains(ownPlan);
        if (json["dailyV2Info"].isObject()) child->savePlan();
    }
    child->setUserId(id);
    child->user.accountId = AccountManagerCC::getInstance()->getAccountId();
    child->user.isSync = true;
    child->user.isHidden = false;
    if (isNew) enlist(child);
    child->save();
}

void UserManagerCC::updateUsersInfo(const Json::Value& serverUsers)
{
    if (!serverUsers.isArray() && !serverUsers.isNull()) return;
    auto* account = AccountManagerCC::getInstance();
    std::string remoteId = account->getRemoteAccessUserId();
    bool wasHidden = current_ && current_->user.isHidden;

    std::vector<UserInfoCC*> doubted; // hidden unless the server names them
    for (auto& [id, child] : users) {
        if (child->user.isHidden || (remoteId.empty() && !child->isBound())) continue;
        child->user.isHidden = true;
        doubted.push_back(child);
    }
    size_t known = userIds.size();
    for (const Json::Value& json : serverUsers) {
        if (!json.isObject() || !json["userId"].isString()) continue;
        std::string id = json["userId"].asString();
        if (UserInfoCC::isUsableId(id) && (remoteId.empty() || id == remoteId)) importUser(id, json);
    }
    for (UserInfoCC* child : doubted)
        if (child->user.isHidden) child->save();

    if (current_ && current_->user.isHidden) {
        // The home scene asks again whenever it opens.
        if (!wasHidden && !account->isUsedInSchool() && !account->isRemoteAccess()) AppLink::goHome();
        if (auto shown = getUserInfoList(); !shown.empty()) chooseCurrentUserId(shown.front()->id);
    }
    refreshNumUsers();
    if (userIds.size() > known) save(); // also who plays on
}
