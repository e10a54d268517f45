#pragma once

#include "menus/titlebar.h"

// A bar above the adaptive practice: plain but for its way back.
class AIPracticeBarBase : public Titlebar
{
public:
    void setGameName(const std::string&, int, bool) override {}
    void setGameState(VeskGameStateCC* state) override;

protected:
    Node* drawBar(Color color, const std::string& backPicture, const std::string& pressedPicture); // gives the button
};
