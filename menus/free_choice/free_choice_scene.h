#pragma once

#include <string>
#include <vector>

#include "ui/vesk_layer.h"

namespace engine
{
class ScrollView;
}
class FreeChoiceGameIcon;
class LevelChoiceScene;
class TitleBar2;
class VeskGameInfoCC;

// All games in one long list, by topic. The one that is tapped jumps away and comes back as the
// popup with its levels, which stays open beneath the game.
class FreeChoiceScene : public VeskLayer
{
public:
    static Scene* createScene();
    bool init() override;
    void onEnter() override;
    void onEnterTransitionDidFinish() override;
    void onExit() override;
    void backKeyPressed() override;

    static inline bool isFirstEntry = true; // since the app was launched

private:
    void addList(float top);
    float addGroup(const std::string& title, const std::vector<VeskGameInfoCC*>& games, float top); // gives its bottom
    void addSeparator(float y);
    void scrollIn();

    void iconPressed(FreeChoiceGameIcon* icon);
    void showLevelChoiceScene(FreeChoiceGameIcon* icon);
    void removeLevelChoiceScene(FreeChoiceGameIcon* icon);
    void setBrowsing(bool on);

    TitleBar2* titleBar_ = nullptr;
    ScrollView* scrollView_ = nullptr;
    LevelChoiceScene* popup_ = nullptr;
    int columns_ = 0;
    bool isBrowsing_ = true; // no icon is away
};
