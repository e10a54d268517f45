#pragma once

#include <functional>

#include "engine/engine.h"

// A child's card in a ProfileList. It wobbles while it can be deleted.
class ProfileFolder : public Node
{
public:
    void showDeleteButton(bool shown);

    std::function<void()> deleteCallback;

protected:
    void addDeleteButton(); // once the card has its size

private:
    Node* deleteButton_ = nullptr;
};
