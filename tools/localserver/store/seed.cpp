#include "tools/localserver/store/seed.h"

#include <stdexcept>

#include "art/workshop/files.h"
#include "foundation/json_text.h"
#include "tools/localserver/merging/child_record.h"
#include "tools/localserver/store/store.h"

namespace localserver
{

static const Json::Value& getSeed()
{
    static const Json::Value seed = [] {
        Json::Value read;
        if (!parseJson(art::readFile(LOCALSERVER_SEED), read)) throw std::runtime_error("can't read " LOCALSERVER_SEED);
        return read;
    }();
    return seed;
}

// Hashing is slow on purpose, and each test plants its own store: the file has the hashes too.
static std::string getHash(const std::string& secret)
{
    const Json::Value& hash = getSeed()["hashes"][secret];
    return secret.empty() || hash.isString() ? hash.asString() : hashPassword(secret);
}

static Account plantAccount(Store& store, const Json::Value& seed, const std::string& type, const std::string& email,
                            const std::string& school)
{
    Account account;
    account.type = type;
    account.email = email;
    account.passwordHash = getHash(seed["password"].asString());
    account.passwordExpired = seed["passwordExpired"].asBool();
    account.school = school;
    account.cartCodeHash = getHash(seed["cartCode"].asString());
    store.save(account);
    return account;
}

// A student is written like an upload, with a remote code beside it.
static void plantStudents(Store& store, const Json::Value& group, const Account& owner, const Json::Value& school)
{
    for (const Json::Value& student : group["students"]) {
        Child child{makeId(), owner.id, {}};
        ChildRecord(child.record).merge(student, {"seed", ""});
        store.save(child);
        if (student.isMember("remoteCode"))
            store.add(RemoteAccess{getHash(student["remoteCode"].asString()), child.id, school["name"].asString(),
                                   group["name"].asString(), student["remoteCodeExpired"].asBool()});
    }
}

static void plantSchool(Store& store, const Json::Value& school)
{
    std::string schoolCode = school["code"].asString();
    for (const Json::Value& group : school["classes"]) {
        std::string code = group["code"].asString();
        Account account = plantAccount(store, group, "classroom", code + "@" + schoolCode, schoolCode);
        store.add(SchoolClass{group["id"].asInt(), schoolCode, code, group["name"].asString(), account.id,
                              getHash(group["pin"].asString())});
        plantStudents(store, group, account, school);
    }
    for (const Json::Value& teacher : school["teachers"])
        plantStudents(store, teacher, plantAccount(store, teacher, "school", teacher["email"].asString(), schoolCode),
                      school);
}

void plantSeed(Store& store)
{
    const Json::Value& seed = getSeed();
    for (const Json::Value& school : seed["schools"]) plantSchool(store, school);
    for (const Json::Value& family : seed["families"])
        plantAccount(store, family, "personal", family["email"].asString(), "");
}

} // namespace localserver
