#include "users/user_manager_cc.h"

#include "host/host.h"
#include "users/user_info_cc.h"

UserManagerCC* UserManagerCC::getInstance()
{
    static UserManagerCC manager;
    return &manager;
}

UserManagerCC::UserManagerCC() = default;
UserManagerCC::~UserManagerCC() = default;

int UserManagerCC::createDefaultUser()
{
    current_ = std::make_unique<UserInfoCC>();
    current_->id = current_->user.userId = currentUserId = Host::getInstance()->getRandomUUID();
    current_->user.name = "Your Name";
    current_->user.userOptions = {{"isHelpOptionEnabled", true}, {"isUsingMetricOnly", true}};
    return 0;
}

void UserManagerCC::removeAllUsers()
{
    current_ = nullptr;
    currentUserId.clear();
}

void UserManagerCC::gameCompleted(int stars, double seconds, VeskGameStateCC*)
{
    if (!current_) return;
    current_->user.playingTime += float(seconds);
    current_->user.numStars += stars;
}

void UserManagerCC::accumulateNonplayingTime(float seconds)
{
    if (current_) current_->user.nonplayingTime += seconds;
}

bool UserManagerCC::getOption(const std::string& name) const
{
    if (!current_) return false;
    auto found = current_->user.userOptions.find(name);
    return found != current_->user.userOptions.end() && found->second;
}
