#pragma once

#include <map>
#include <string>

struct DailyRawInfoCC {
    int dailyLevel = 0; // 0: none chosen yet
};

struct UserRawInfoCC {
    std::string userId, name;
    std::map<std::string, bool> userOptions;
    int numStars = 0, numStarsOthers = 0; // earned here, and on other devices
    int numKeys = 0, numKeysOthers = 0;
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
