#pragma once

#include "gamekit/input/number_keypad.h"

namespace AIPracticeQuiz
{

// Twelve keys under a line for the answer. Disabled at first.
class AIPracticeNumberPad : public HalvoGameCommon::NumberKeypad
{
public:
    static AIPracticeNumberPad* create() { return make<AIPracticeNumberPad>(); }
    bool init() override;

    Vec2 getAnswerWorldPos(); // the middle of what is typed

private:
    void playKeySound(int key) override;
};

} // namespace AIPracticeQuiz
