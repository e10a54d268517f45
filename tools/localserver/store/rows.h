#pragma once

#include <json/value.h>
#include <string>

#include "tools/localserver/store/secrets.h"

namespace localserver
{

// Of a family, a teacher ("school") or a class ("classroom").
struct Account {
    std::string id = makeId(), groupId = makeId();
    std::string type; // a family's tells how it signed up
    std::string email, phone;
    std::string kakaoId, googleId, appleId; // with the provider's word before them: "google_123"
    std::string passwordHash;
    bool passwordExpired = false;
    std::string school;       // its code; a family has none
    std::string cartCodeHash; // the code leads to a teacher's children on the school's shared devices

    int getChildLimit() const { return school.empty() ? 3 : 100; }
    bool isColleagueOf(const Account& other) const { return !school.empty() && school == other.school; }
};

struct Child {
    std::string id;
    std::string ownerId; // an account's id; "" while the child lives on one device only
    Json::Value record;  // ChildRecord's; null until one is uploaded
};

// How a child stands in the adaptive practice of one operation.
struct Practice {
    std::string childId, mode;
    int level = 0;         // none yet
    std::string answers{}; // the latest at this level, a letter each
    int draws = 0;         // requests that were given new problems
    std::string lastRequest{};
    std::string problems{}; // of the game so far, a line each
};

// Its account's address is "code@school".
struct SchoolClass {
    int id = 0;
    std::string school, code, name;
    std::string accountId, pinHash;
};

// Lets one student play at home.
struct RemoteAccess {
    std::string codeHash, childId;
    std::string schoolName, teacherName;
    bool expired = false;
};

} // namespace localserver
