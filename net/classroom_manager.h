#pragma once

#include <json/forwards.h>
#include <string>

// The class that signs in on a shared device.
class ClassroomManager
{
public:
    static ClassroomManager* getInstance();

    std::string getCurrentSiteCode() const { return siteCode_; }
    void setCurrentSiteCode(const std::string& code) { siteCode_ = code; }
    void setCurrentClassroomCode(const std::string& code, const std::string& accountId);
    void syncProfile(const Json::Value& reply);

private:
    ClassroomManager() = default;

    std::string siteCode_;
};
