#pragma once

#include <string>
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
    Node* createNote(const std::string& text, Color color, float lineSpacing, float width) const;

    std::vector<UserProfileCard*> cards_;
    Vec2 getPlace(Vec2 fromMiddle) const { return {middle_ + spread_ * fromMiddle.x, fromMiddle.y}; }

    float middle_ = 0, spread_ = 1; // phones have room for larger texts
};
