#pragma once

#include "gamekit/input/number_keypad.h"

// The keypad of regular practice, and the lighter one of timed practice. Its position is its centre.
class PracticeSubviewNumpad : public HalvoGameCommon::NumberKeypad
{
public:
    enum class Kind { regular, timed };
    static PracticeSubviewNumpad* create(Kind kind, std::function<void(int)> answered);
    void showCorrectAnswer(const std::string& text) override;

protected:
    void playKeySound(int key) override;

private:
    void setupRegular();
    void setupTimed();
    static RoundedButton* addDigit(RoundedButton* button, int key, float lift, Color heldColor);

    Kind kind_ = Kind::regular;
};
