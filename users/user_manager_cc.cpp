#include "users/user_manager_cc.h"

UserManagerCC* UserManagerCC::getInstance()
{
    static UserManagerCC manager;
    return &manager;
}
