#pragma once

#include "engine/widgets/button.h"

// "?" in a game's title bar: the game shows its help, as soon as it has some, for as long as the button is held; after
// a tap for a moment, or until the next touch.
class HintButton : public Button
{
public:
    static HintButton* create() { return make<HintButton>(); }
    bool init() override;
    void update(float seconds) override;

    void setOffered(bool offered); // else it is faint, and shows nothing

private:
    void ask();
    void end();

    enum { idle, asked, shown } state_ = idle;
    bool isHeld_ = false;
    float shownFor_ = 0; // seconds
};
