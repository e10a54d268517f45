#include "tools/localserver/merging/child_record.h"
#include "tools/localserver/routes/routes.h"

namespace localserver
{

static Install getInstall(const Exchange& it)
{
    Install install{it.get("installId"), getText(getObject(it.fields, "device"), "deviceName")};
    require(!install.id.empty());
    return install;
}

// The account whose children are meant: on a cart that of the teacher whose group is named.
static Account getOwner(const Exchange& it, const Json::Value& ids)
{
    Account account = it.getAccount(getText(ids, "accountId"));
    std::optional<Account> teacher = it.store->findAccountByGroup(getText(ids, "groupId"));
    return account.type == "school" && teacher && teacher->isColleagueOf(account) ? *teacher : account;
}

static std::optional<Account> getOwnerIfSignedIn(const Exchange& it, const Json::Value& ids)
{
    if (getText(ids, "accountId").empty()) return {};
    return getOwner(it, ids);
}

// A school's devices change hands while the last student's games are still to be sent.
static bool mayChange(const Exchange& it, const std::optional<Account>& account, const Child& child)
{
    if (child.ownerId.empty()) return true;
    return account && (account->id == child.ownerId || account->isColleagueOf(it.getAccount(child.ownerId)));
}

static Child findOrBegin(const Exchange& it, const std::string& id)
{
    require(!id.empty());
    return it.store->findChild(id).value_or(Child{id, "", {}});
}

// --- Records

// Binds nobody: a family's child travels under whatever account the device is signed in to.
static void mergeUploads(const Exchange& it, const std::optional<Account>& account)
{
    Install install = getInstall(it);
    for (const Json::Value& upload : getArray(it.fields, "user")) {
        Child child = findOrBegin(it, getText(upload, "userId"));
        ChildRecord record(child.record);
        // The install that the child comes from may have missed that it is bound now.
        bool isFromHome = getText(upload, "accountId").empty() && record.isKnownTo(install);
        if (it.store->wasRemoved(child.id) || !(isFromHome || mayChange(it, account, child))) continue;
        record.merge(upload, install);
        it.store->save(child);
    }
}

static void upload(Exchange& it)
{
    mergeUploads(it, getOwnerIfSignedIn(it, getObject(it.fields, "device")));
}

// A class comes whole, whichever student is chosen: the app hides those who are missing.
static void download(Exchange& it)
{
    const Json::Value& device = getObject(it.fields, "device");
    std::optional<Account> owner = getOwnerIfSignedIn(it, device);
    mergeUploads(it, owner);
    if (!owner) return;

    Account account = it.getAccount(getText(device, "accountId"));
    it.data["account"]["accountId"] = account.id;
    it.data["account"]["email"] = account.email;
    it.data["account"]["accountType"] = account.type;
    it.data["account"]["maxUserCount"] = account.getChildLimit();

    Json::Value& records = it.data["user"] = Json::arrayValue;
    for (Child& child : it.store->getChildren(*owner)) {
        Json::Value& record = records.append(ChildRecord(child.record).offerTo(getInstall(it)));
        record["userId"] = child.id;
        record["accountId"] = account.id;
        record["groupId"] = owner->groupId;
        record["isSync"] = true;
        it.store->save(child);
    }
}

static void listProfiles(Exchange& it)
{
    Json::Value& profiles = it.data["user"] = Json::arrayValue;
    for (Child& child : it.store->getChildren(getOwner(it, it.fields)))
        profiles.append(ChildRecord(child.record).getProfile())["userId"] = child.id;
}

// --- Whose child it is

static void bindChild(const Exchange& it, Child& child, const Account& owner)
{
    require(!it.store->wasRemoved(child.id), refusal::noChild);
    require(child.ownerId.empty() || child.ownerId == owner.id, refusal::foreignChild);
    if (child.ownerId.empty())
        require(std::ssize(it.store->getChildren(owner)) < owner.getChildLimit(), refusal::tooManyChildren);
    child.ownerId = owner.id;
    it.store->save(child);
}

static void create(Exchange& it)
{
    Account owner = getOwner(it, getObject(it.fields, "device"));
    const Json::Value& uploads = getArray(it.fields, "user");
    require(uploads.size() == 1);
    Child child = findOrBegin(it, getText(uploads[0], "userId"));
    ChildRecord(child.record).merge(uploads[0], getInstall(it));
    bindChild(it, child, owner);
}

static void adopt(Exchange& it)
{
    Child child = findOrBegin(it, it.get("userId"));
    bindChild(it, child, getOwner(it, it.fields));
}

static void removeChild(Exchange& it)
{
    Child child = need(it.store->findChild(it.get("userId")), refusal::noChild);
    require(mayChange(it, getOwnerIfSignedIn(it, it.fields), child), refusal::noChild);
    it.store->remove(child);
}

// Only ids come; the records came before, without an owner. The app drops every child that is
// named as processed, so one to be kept is named only if the next download brings it back.
static void migrate(Exchange& it)
{
    Account owner = getOwner(it, it.fields);
    std::string processed;
    auto name = [&processed](const std::string& id) { processed += (processed.empty() ? "" : ",") + id; };

    for (const std::string& id : getTexts(it.fields, "deleteUserIdV")) {
        std::optional<Child> child = it.store->findChild(id);
        if (child && mayChange(it, owner, *child)) it.store->remove(*child);
        name(id);
    }
    std::vector<Child> untouched;
    for (const std::string& id : getTexts(it.fields, "remainUserIdV")) {
        Child child = findOrBegin(it, id);
        if (child.record.isNull() || !(child.ownerId.empty() || child.ownerId == owner.id)) continue;
        if (ChildRecord(child.record).isUntouched())
            untouched.push_back(child);
        else
            bindChild(it, child, owner);
        name(id);
    }
    // Every new install brings an empty child along, who is welcome only where there is no other.
    if (!untouched.empty() && it.store->getChildren(owner).empty()) bindChild(it, untouched.front(), owner);
    it.data["processedUserId"] = processed;
}

Routes getChildRoutes()
{
    return {
        {"user/upload", upload},           {"user/download", download}, {"user/getProfiles", listProfiles},
        {"user/checkSyncStatus", succeed}, {"user/create", create},     {"user/sync", adopt},
        {"user/delete", removeChild},      {"user/migration", migrate},
    };
}

} // namespace localserver
