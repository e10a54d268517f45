#pragma once

#include "gamekit/input/number_keypad.h"

// The keypad of the practice quiz, with keys made of pictures.
class AnswerNumberPadPractice : public HalvoGameCommon::NumberKeypad
{
public:
    static AnswerNumberPadPractice* create() { return make<AnswerNumberPadPractice>(); }
    bool init() override;
    void showCorrectAnswer(const std::string& text) override { showInsteadOfAnswer(text); }

protected:
    void playKeySound(int) override {} // it sounds when pressed down

private:
    RoundedButton* makeKey(int key);
};
