#include "tools/localserver/store/seed.h"

#include <map>
#include <stdexcept>

#include "art/workshop/files.h"
#include "foundation/json_text.h"
#include "tools/localserver/merging/child_record.h"
#include "tools/localserver/store/store.h"

namespace localserver
{

// Hashing is slow on purpose, and each test plants its own store.
static const std::string& hashOnce(const std::string& password)
{
    static std::map<std::string, std::string> hashes;
    std::string& hash = hashes[password];
    if (hash.empty()) hash = hashPassword(password);
    return hash;
}

static Account plantAccount(Store& store, const Json::Value& seed, const std::string& type, const std::string& email,
                            const std::string& school)
{
    Account account;
    account.type = type;
    account.email = email;
    account.passwordHash = hashOnce(seed["password"].asString());
    account.passwordExpired = seed["passwordExpired"].asBool();
    account.school = school;
    account.cartCode = seed["cartCode"].asString();
    store.save(account);
    return account;
}

// A student is written like an upload, with a remote code beside it.
static void plantStudents(Store& store, const Json::Value& group, const Account& owner, const Json::Value& school)
{
    for (const Json::Value& student : group["students"]) {
        Child child{makeId(), owner.id, {}, {}};
        ChildRecord(child.record).merge(student, {"seed", ""});
        store.save(child);
        if (student.isMember("remoteCode"))
            store.add(RemoteAccess{student["remoteCode"].asString(), child.id, school["name"].asString(),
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
                              hashOnce(group["pin"].asString())});
        plantStudents(store, group, account, school);
    }
    for (const Json::Value& teacher : school["teachers"])
        plantStudents(store, teacher, plantAccount(store, teacher, "school", teacher["email"].asString(), schoolCode),
                      school);
}

void plantSeed(Store& store)
{
    Json::Value seed;
    if (!parseJson(art::readFile(LOCALSERVER_SEED), seed)) throw std::runtime_error("can't read " LOCALSERVER_SEED);
    for (const Json::Value& school : seed["schools"]) plantSchool(store, school);
    for (const Json::Value& family : seed["families"])
        plantAccount(store, family, "personal", family["email"].asString(), "");
}

} // namespace localserver
