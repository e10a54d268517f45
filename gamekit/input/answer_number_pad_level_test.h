#pragma once

#include "gamekit/input/number_keypad.h"

// The keypad of the level test, as high as the play area. At y 44 it stands on the ground.
class AnswerNumberPadLevelTest : public HalvoGameCommon::NumberKeypad
{
public:
    static AnswerNumberPadLevelTest* create() { return make<AnswerNumberPadLevelTest>(); }
    bool init() override;
    void showCorrectAnswer(const std::string& text) override { showInsteadOfAnswer(text); }

protected:
    void playKeySound(int key) override;
};
