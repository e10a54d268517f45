#pragma once

#include "menus/titlebar.h"

// Above a brain-power game. So far it only takes the back key.
class ThinkingTitlebar : public Titlebar
{
public:
    static ThinkingTitlebar* create() { return make<ThinkingTitlebar>(); }

    bool init() override
    {
        setContentSize({Director::getInstance()->getWinSize().width, 136});
        listenForBackKey();
        return true;
    }
    void setGameName(const std::string&, int, bool) override {}
    void setGameState(VeskGameStateCC*) override {}
};
