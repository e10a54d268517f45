#pragma once

#include <string>
#include <vector>

#include "ui/vesk_layer.h"

namespace engine
{
class Button;
}
class MainMenuTitlebar;
struct PracticeUnit;

// The practice units of the child's course: topics on the left, the chosen one's units with
// their trophies on the right.
class PracticeChoiceScene : public VeskLayer
{
public:
    static Scene* createScene();
    bool init() override;
    void onEnter() override;
    void onEnterTransitionDidFinish() override;
    void backKeyPressed() override;

private:
    struct Category {
        std::string name;
        Button* button;
        Label* label;
    };

    void initView();
    void addCategory(const std::string& name);
    void addDebugSwitch();
    void refreshView();
    void listUnits(const std::vector<PracticeUnit>& units);
    Button* createRow(const PracticeUnit& unit, int number, float width);
    void onStartPractice(const PracticeUnit& unit);

    MainMenuTitlebar* titlebar_ = nullptr;
    Node *categoryPanel_ = nullptr, *unitPanel_ = nullptr, *unitScrollView_ = nullptr;
    Sprite *monsterSprite_ = nullptr, *handSprite_ = nullptr;
    float unitPanelScale_ = 1;
    std::vector<Category> categories_;
    size_t selectedCategory_ = 0;
    bool isStartingPractice_ = false;
};
