#pragma once

#include <json/forwards.h>
#include <string>
#include <vector>

// What a device that classes share remembers: the school's classes, which of them may sign in
// here, and whose turn it is. Each class is an account of its own.
class ClassroomManager
{
public:
    struct Classroom {
        int classId = 0;
        std::string name, code;
        std::string accountId; // empty until it is registered
        int status = 0;
        bool registered = false;
    };
    // A student of the current class. These are never stored.
    struct Profile {
        std::string userId, name, lastPlayDeviceName, lastPlayTimestamp, lastPlayInstallId;
    };

    static ClassroomManager* getInstance();

    // --- The school's classes
    void syncClassroom(const Json::Value& reply); // keeps the registrations
    void registerClassroom(const std::string& code, const std::string& accountId, bool registered);
    void addClassroom(const Classroom& classroom) { classrooms_.push_back(classroom); }
    void reset() { classrooms_.clear(); }
    std::vector<Classroom> getClassroomV() const { return classrooms_; }
    int getClassId(const std::string& code) const;
    std::string getClassroomCodeFromAccountId(const std::string& accountId) const;
    void setCurrentSiteCode(const std::string& code);
    std::string getCurrentSiteCode() const { return siteCode_; }

    // --- The current class
    // Signs off, and signs the class's account in unless its id is empty.
    void setCurrentClassroomCode(std::string code, std::string accountId);
    void setDefaultClassroom(); // the first registered one; without one it signs off
    void syncAccountIdClassroomCode(const std::string& code, const std::string& accountId); // the account holds
    std::string getCurrentClassroomCode() const { return classroomCode_; }
    std::string getCurrentClassroomName() const;

    // --- Its students
    void syncProfile(const Json::Value& reply);
    void addProfile(const Profile& profile) { profiles_.push_back(profile); }
    void resetProfileV() { profiles_.clear(); }
    std::vector<Profile> getProfileV() const { return profiles_; }
    void setCurrentUserId(const std::string& userId);
    std::string getCurrentUserId() const { return userId_; }

    void clear(); // all that is stored; signs off
    void restore();
    void save() const;

private:
    ClassroomManager() { restore(); }
    Classroom find(std::string Classroom::*field, const std::string& value) const; // the last such, or an empty one

    std::vector<Classroom> classrooms_;
    std::vector<Profile> profiles_;
    std::string classroomCode_, siteCode_, userId_;
};
