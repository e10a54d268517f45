#pragma once

#include "profiles/profile_editor.h"

namespace engine
{
class ScrollView;
}

// Makes or edits the current child: name, birthday, level and options on a page that scrolls.
class UserProfileScene2 : public ProfileEditor
{
public:
    static Scene* createScene();
    bool init() override;

private:
    struct Measures;
    static const Measures& getMeasures();

    void initView() override;
    void redraw() override;
    void createTopView();
    void createMiddleView();
    void createBottomView();

    Node* createNameSection();
    Node* createBirthdaySection();
    Node* createLevelSection();
    Node* createOptionsSection();
    Node* createSection(float height) const;
    void addCaption(Node* section, const std::string& key, float x) const;
    VeskEditBox* addBox(Node* section, float x, const std::string& placeholder, const std::string& text, int maxLength,
                        std::function<void(bool active)> whenActiveChanges);
    Node* createToggleBtn(const LearningOption& option);

    void showBirthdayAboveKeyboard();
    void takeBirthday(); // empties a box that holds none
    void submit();
    void cancel() override;

    ScrollView* scrollView_ = nullptr;
    VeskEditBox *yearBox_ = nullptr, *monthBox_ = nullptr;
    bool hasYear_ = true, hasMonth_ = true; // the boxes of a child without a name begin empty
    float margin_ = 0, columnWidth_ = 0;
};
