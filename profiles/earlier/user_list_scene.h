#pragma once

#include "profiles/profile_chooser.h"

class UserInfoCC;

// The first list of the children: three cards a row. It is pushed, and the back key pops it.
class UserListScene : public ProfileChooser
{
public:
    static Scene* createScene();
    bool init() override;
    void onEnter() override;
    void backKeyPressed() override;

private:
    void initView();
    void initList();
    static Node* createCard(const UserInfoCC* child, float width);

    Node* profileGridNode_ = nullptr;
};
