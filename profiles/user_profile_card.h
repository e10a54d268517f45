#pragma once

#include <vector>

#include "engine/scene/node.h"

class UserInfoCC;

// A child among too many. A tap marks it for deletion, and another takes that back.
class UserProfileCard : public Node
{
public:
    static UserProfileCard* create(const UserInfoCC* child);
    bool init(const UserInfoCC* child);

    const UserInfoCC* getUserInfo() const { return child_; }
    bool isEnable() const { return enable_; } // it is to be kept
    void toggle();

private:
    void addFacts();
    void addEraseOverlay();
    void showState();

    const UserInfoCC* child_ = nullptr;
    Node *normal_ = nullptr, *pressed_ = nullptr, *overlay_ = nullptr;
    std::vector<Node*> stars_; // with their count
    bool enable_ = true;
};
