#include "net/classroom_manager.h"

#include <json/value.h>

#include "engine/services/value_file.h"
#include "foundation/fields.h"
#include "net/account_manager_cc.h"

ClassroomManager* ClassroomManager::getInstance()
{
    static ClassroomManager manager;
    return &manager;
}

// --- The school's classes

ClassroomManager::Classroom ClassroomManager::find(std::string Classroom::*field, const std::string& value) const
{
    auto found = std::ranges::find(classrooms_.rbegin(), classrooms_.rend(), value, field);
    return found == classrooms_.rend() ? Classroom{} : *found;
}

void ClassroomManager::syncClassroom(const Json::Value& reply)
{
    const Json::Value& listed = fields::getArray(reply, "classroom");
    if (listed.empty()) return;
    std::map<int, std::string> accountIds;
    for (const Classroom& classroom : classrooms_)
        if (classroom.registered) accountIds[classroom.classId] = classroom.accountId;

    reset();
    for (const Json::Value& entry : listed) {
        int classId = fields::getInt(entry, "classId");
        bool registered = accountIds.contains(classId);
        addClassroom({classId, fields::getText(entry, "name"), fields::getText(entry, "codeName"),
                      registered ? accountIds[classId] : "", fields::getInt(entry, "status"), registered});
    }
    save();
}

void ClassroomManager::registerClassroom(const std::string& code, const std::string& accountId, bool registered)
{
    for (Classroom& classroom : classrooms_) {
        if (classroom.code != code) continue;
        classroom.accountId = accountId;
        classroom.registered = registered;
    }
    save();
}

int ClassroomManager::getClassId(const std::string& code) const
{
    return find(&Classroom::code, code).classId;
}

std::string ClassroomManager::getClassroomCodeFromAccountId(const std::string& accountId) const
{
    return find(&Classroom::accountId, accountId).code;
}

void ClassroomManager::setCurrentSiteCode(const std::string& code)
{
    siteCode_ = code;
    save();
}

// --- The current class

void ClassroomManager::setCurrentClassroomCode(std::string code, std::string accountId)
{
    if (code != classroomCode_) userId_.clear();
    classroomCode_ = code;
    auto* account = AccountManagerCC::getInstance();
    if (account->isSignedIn()) account->signOff(false, false);
    account->signIn("", accountId, "", "classroom", false);
    save();
}

void ClassroomManager::setDefaultClassroom()
{
    auto first = std::ranges::find(classrooms_, true, &Classroom::registered);
    if (first == classrooms_.end()) return AccountManagerCC::getInstance()->signOff(false, true);
    setCurrentClassroomCode(first->code, first->accountId);
}

void ClassroomManager::syncAccountIdClassroomCode(const std::string& code, const std::string& accountId)
{
    std::string registered = getClassroomCodeFromAccountId(accountId);
    if (registered != code) setCurrentClassroomCode(registered, accountId);
}

std::string ClassroomManager::getCurrentClassroomName() const
{
    return find(&Classroom::code, classroomCode_).name;
}

// --- Its students

void ClassroomManager::syncProfile(const Json::Value& reply)
{
    resetProfileV();
    for (const Json::Value& user : fields::getArray(reply, "user"))
        addProfile({fields::getText(user, "userId"), fields::getText(user, "name"),
                    fields::getText(user, "lastPlayDeviceName"), fields::getText(user, "lastPlayTimestamp"),
                    fields::getText(user, "lastPlayInstallId")});
}

void ClassroomManager::setCurrentUserId(const std::string& userId)
{
    userId_ = userId;
    save();
}

// --- The file

static std::string getPath()
{
    return Files::getInstance()->getWritablePath() + "classroomInfo";
}

void ClassroomManager::clear()
{
    reset();
    siteCode_ = userId_ = "";
    setCurrentClassroomCode("", "");
}

void ClassroomManager::restore()
{
    ValueMap stored = readValueMap(getPath());
    reset();
    resetProfileV();
    for (Value& value : stored["classroomV"].asVector()) {
        ValueMap& entry = value.asMap();
        addClassroom({entry["classId"].asInt(), entry["name"].asString(), entry["code"].asString(),
                      entry["accountId"].asString(), entry["status"].asInt(), entry["registered"].asBool()});
    }
    classroomCode_ = stored["currentClassroomCode"].asString();
    siteCode_ = stored["currentSiteCode"].asString();
    userId_ = stored["currentUserId"].asString();
}

void ClassroomManager::save() const
{
    ValueVector classrooms;
    for (const Classroom& classroom : classrooms_)
        classrooms.emplace_back(ValueMap{{"classId", Value(classroom.classId)},
                                         {"name", Value(classroom.name)},
                                         {"code", Value(classroom.code)},
                                         {"accountId", Value(classroom.accountId)},
                                         {"status", Value(classroom.status)},
                                         {"registered", Value(classroom.registered)}});
    writeValueMap({{"classroomV", Value(classrooms)},
                   {"currentClassroomCode", Value(classroomCode_)},
                   {"currentSiteCode", Value(siteCode_)},
                   {"currentUserId", Value(userId_)}},
                  getPath());
}
