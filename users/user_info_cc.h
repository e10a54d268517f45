#pragma once

#include <map>
#include <string>

struct DailyRawInfoCC {
    int dailyLevel = 0; // 0: none chosen yet
};

struct UserRawInfoCC {
    std::string userId, name;
    std::map<std::string, bool> userOptions;
    float playingTime = 0, nonplayingTime = 0; // seconds
    DailyRawInfoCC dailyInfo;
};

// One child.
class UserInfoCC
{
public:
    std::string id;
    UserRawInfoCC user;
};
