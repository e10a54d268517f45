#pragma once

#include <string>

// The children on this device.
class UserManagerCC
{
public:
    static UserManagerCC* getInstance();

    std::string currentUserId; // "" while no child is chosen

private:
    UserManagerCC() = default;
};
