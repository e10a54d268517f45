#pragma once

#include "menus/titlebar.h"

namespace LevelFinder
{

// Above the placement test: the way out and two captions. It shows no progress.
class LevelFinderTitleBar : public Titlebar
{
public:
    bool init() override;
    void setGameName(const std::string&, int, bool) override;
    void setGameState(VeskGameStateCC*) override {}

protected:
    void onLogoTouchEnd(Widget* sender, TouchEvent event) override;

private:
    void add(Widget* widget, float rightMargin);

    Layout* row_ = nullptr;
};

} // namespace LevelFinder
