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

    const UserInfoCC* getUserInfo() const { return child; }
    bool isEnable() const { return enable; } // it is to be kept
    void toggle();

private:
    void addFacts();
    void addEraseOverlay();
    void showState();

    const UserInfoCC* child = nullptr;
    Node *normal = nullptr, *pressed = nullptr, *overlay = nullptr;
    std::vector<Node*> stars; // with their count
    bool enable = true;
};
