/*
 * Makes each new answer pad through the creator that HalvoGameController installs, or a plain
 * HalvoNumberPad while there is none.
 */
#include "app/input_manager.h"

#include "gamekit/input/halvo_number_pad.h"

using HalvoGameCommon::HalvoNumberPadBaseCC;

InputManager* InputManager::getInstance()
{
    static auto* manager = new InputManager;
    return manager;
}

void InputManager::setAnswerPad(bool keypad)
{
    auto create = HalvoNumberPadBaseCC::_numberPadCreator;
    answerPad = create ? create(keypad) : HalvoGameCommon::HalvoNumberPad::create();
}
