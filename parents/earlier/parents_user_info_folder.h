#pragma once

#include "parents/common/profile_folder.h"

class UserInfoCC;

// A child's card in the earlier parents' area; all of it is a button.
class ParentsUserInfoFolder : public ProfileFolder
{
public:
    static constexpr Size kSize{559, 411};

    static ParentsUserInfoFolder* create(const UserInfoCC* child, std::function<void()> pressed);
    static Node* createEmpty(std::function<void()> pressed);
    bool init(const UserInfoCC* child, std::function<void()> pressed);
    using Node::init;
};
