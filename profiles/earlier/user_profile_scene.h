#pragma once

#include "profiles/profile_editor.h"

// The first form for the current child: one fixed page, on which a parent can also hand a
// child of this device to the account.
class UserProfileScene : public ProfileEditor
{
public:
    static Scene* createScene();
    bool init() override;

private:
    void initView() override;
    Vec2 fromTop(Vec2 place) const { return {place.x, getContentSize().height - place.y}; }
    Node* addCaption(const std::string& key, Vec2 place);
    void addName();
    void addSyncBlock();
    void addLevel();
    void addBirthDate();
    void addOptions();
    Node* createOptionBtn(const LearningOption& option);
    void addFoot();

    void showBirthDate();
    void bindToAccount();
    void submit();
    void cancel() override;

    VeskButtonCC* birthButton_ = nullptr;
    Node *syncOffer_ = nullptr, *syncNotice_ = nullptr; // one of them is shown
};
