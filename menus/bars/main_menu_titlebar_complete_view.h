#pragma once

#include "menus/bars/main_menu_titlebar.h"

// The bar above a practice's result: it counts the new trophies as they fly in, and its back
// button leaves the practice.
class MainMenuTitlebarCompleteView : public MainMenuTitlebar
{
public:
    static MainMenuTitlebarCompleteView* create() { return make<MainMenuTitlebarCompleteView>(); }
    void setMode(MenuModeEnum mode) override;
    void backPressed() override;

    void updateTrophy(int collected, int awarded); // those that the unit had before come first

private:
    int newTrophyCount_ = 0, baseTrophyCount_ = 0;
};
