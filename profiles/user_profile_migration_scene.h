#pragma once

#include <vector>

#include "ui/vesk_layer.h"

class UserProfileCard;

// Where a parent marks the children to delete when there are more than the account may hold.
class UserProfileMigrationScene : public VeskLayer
{
public:
    static Scene* createScene();
    bool init() override;
    void backKeyPressed() override;

private:
    void addHeader();
    void addCards();
    void addFooter();
    void confirm();

    std::vector<UserProfileCard*> cards;
    float middle = 0;
};
