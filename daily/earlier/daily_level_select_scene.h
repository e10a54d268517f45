#pragma once

#include <map>

#include "ui/vesk_layer.h"

class VeskSwitchButton;

// A list of the first six levels to choose the child's from, with a way to the level test.
class DailyLevelSelectScene : public VeskLayer
{
public:
    enum class Layout { standard, pelthornAdvanced }; // the partner's course has only E and F

    static Scene* createScene(Layout layout = Layout::standard);

    using VeskLayer::init;
    bool init(Layout layout);
    void onEnter() override;
    void backKeyPressed() override { dismiss(); }

private:
    void initStandard();
    void initForPelthornAdvanced();
    void addHeading(const std::string& title, const std::string& description, float descriptionDrop);
    Vec2 addRow(int level, const std::string& name, Vec2 topLeft, float gap); // the top left of its description
    void addButtons(bool logsCancel);

    void select(int level);
    void onOKPressed();
    void dismiss();

    int selectedLevel = 0;
    std::map<int, VeskSwitchButton*> levelButtons;
    VeskSwitchButton* findButton = nullptr;
};
