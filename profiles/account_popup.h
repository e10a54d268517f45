#pragma once

#include <functional>
#include <string>

#include "engine/scene/node.h"

// Where a parent looks after the account. Its screens are still to come: so far the notices are
// the device's dialogs, and the question for an address counts as skipped.
class AccountPopup : public Node
{
public:
    enum Type { AccountMissing = 1, EmailRequired = 2, PhoneNotRegistered = 5 };

    static AccountPopup* create();
    void draw(Type type);
    using Node::draw;

    std::function<void(std::string)> completion; // EmailRequired: the address, or "none"
};
