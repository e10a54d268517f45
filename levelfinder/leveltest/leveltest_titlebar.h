#pragma once

#include "menus/titlebar.h"

// Above a level test: the way back, its name and a gauge.
class leveltest_titlebar : public Titlebar
{
public:
    bool init() override;
    void setGameName(const std::string&, int, bool) override;

protected:
    void onLogoTouchEnd(Widget* sender, TouchEvent event) override;

private:
    Layout* row_ = nullptr;
    Widget* back_ = nullptr;
};
