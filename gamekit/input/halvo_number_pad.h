/*
 * Declares a keypad that adds its own look and key sounds to what NumberKeypad does.
 */
#pragma once

#include "gamekit/input/number_keypad.h"

namespace HalvoGameCommon
{

// The keypad of games.
class HalvoNumberPad : public NumberKeypad
{
public:
    static HalvoNumberPad* create() { return make<HalvoNumberPad>(); }
    bool init() override;

protected:
    void playKeySound(int key) override;
};

} // namespace HalvoGameCommon
