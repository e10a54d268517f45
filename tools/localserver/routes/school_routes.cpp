#include <algorithm>

#include "tools/localserver/routes/routes.h"

namespace localserver
{

static constexpr int kClassInUse = 1;

static void describeSchool(Exchange& it)
{
    std::vector<SchoolClass> classes = it.store->getClasses(it.get("siteCodeName"));
    require(!classes.empty(), refusal::wrongClass);
    it.data["siteCodeName"] = classes.front().school;
    for (const SchoolClass& schoolClass : classes) {
        Json::Value& entry = it.data["classroom"].append(Json::objectValue);
        entry["classId"] = schoolClass.id;
        entry["name"] = schoolClass.name;
        entry["codeName"] = schoolClass.code;
        entry["status"] = kClassInUse;
    }
}

static Account getClassAccount(const Exchange& it, const std::string& address)
{
    Account account = need(it.store->findAccountByEmail(address), refusal::wrongClass);
    require(account.type == "classroom", refusal::wrongClass);
    return account;
}

static void signInClass(Exchange& it)
{
    Account account = getClassAccount(it, it.get("email"));
    require(isPassword(it.get("password"), account.passwordHash), refusal::wrongClass);
    it.signIn(account);
}

static void signInClassWithPin(Exchange& it)
{
    Account account = getClassAccount(it, it.get("accountEmail"));
    auto isOpened = [&](const SchoolClass& schoolClass) {
        return schoolClass.accountId == account.id && schoolClass.id == getInt(it.fields, "classId") &&
               isPassword(it.get("pincode"), schoolClass.pinHash);
    };
    require(std::ranges::any_of(it.store->getClasses(account.school), isOpened), refusal::wrongClass);
    it.signIn(account);
}

static void signInStudent(Exchange& it, const std::string& code)
{
    RemoteAccess access = need(it.store->findRemoteAccess(code), refusal::wrongRemoteCode);
    require(!access.expired, refusal::expiredRemoteCode);
    Child student = need(it.store->findChild(access.childId), refusal::expiredRemoteCode);
    it.signIn(it.getAccount(student.ownerId));
    it.data["userId"] = student.id;
    it.data["school"] = access.schoolName;
    it.data["teacher"] = access.teacherName;
}

// A cart's devices are signed in to any account of the school; a teacher's own code opens that teacher's group.
static void findCartGroup(Exchange& it)
{
    Account cart = need(it.store->findAccountByEmail(it.get("email")), refusal::wrongCartCode);
    require(isPassword(it.get("classCode"), cart.cartCodeHash), refusal::wrongCartCode);
    it.data["groupId"] = cart.groupId;
}

Routes getSchoolRoutes()
{
    return {
        {"classroom/site/info", describeSchool},
        {"classroom/class/signin", signInClass},
        {"classroom/class/pincode/davadade", signInClassWithPin},
        {"classroom/class/signinWithRemoteAccessCode",
         [](Exchange& it) { signInStudent(it, it.get("remoteAccessCode")); }},
        {"account/signinMathRemoteAccess", [](Exchange& it) { signInStudent(it, it.get("userCode")); }},
        {"cart/classCode", findCartGroup},
    };
}

} // namespace localserver
