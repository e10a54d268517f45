#pragma once

#include "menus/titlebar.h"

// Above a brain-power game: only the way back and the level.
class ThinkingTitlebar : public Titlebar
{
public:
    static ThinkingTitlebar* create(int level) { return make<ThinkingTitlebar>(level); }

    using Titlebar::init;
    bool init(int level);
    void setGameName(const std::string&, int, bool) override {}
    void setGameState(VeskGameStateCC*) override {}

private:
    void onLogoTouchEnd(Widget* sender, TouchEvent event) override;

    bool backEnabled_ = true;
};
