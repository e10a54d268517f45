#pragma once

#include "profiles/profile_chooser.h"

class UserInfoCC;

// "Who is playing?": a button for each child on the device.
class UserListScene2 : public ProfileChooser
{
public:
    static Scene* createScene();
    bool init() override;
    void onExit() override;
    void backKeyPressed() override {}

private:
    struct Measures;
    const Measures& getMeasures() const;

    void addHeader();
    void addGrid();
    Node* createItem(const UserInfoCC* child, float width) const;
    void addBottomBar();

    bool phone_ = false;
    float margin_ = 0, width_ = 0; // at the sides, and between them
};
