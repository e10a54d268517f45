#pragma once

#include "gamekit/input/halvo_number_pad_base_cc.h"

// Keeps the answer pad of the running game.
class InputManager
{
public:
    static InputManager* getInstance();

    void setAnswerPad(bool keypad); // a new one: a keypad, or one to write on

    Ref<HalvoGameCommon::HalvoNumberPadBaseCC> answerPad; // null before the first game with one

private:
    InputManager() = default;
};
