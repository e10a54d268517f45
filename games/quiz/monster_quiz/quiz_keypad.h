#pragma once

#include "gamekit/input/number_keypad.h"

namespace MonsterQuiz
{

class QuizKeypad : public HalvoGameCommon::NumberKeypad
{
public:
    bool init() override;

private:
    void playKeySound(int key) override;
};

} // namespace MonsterQuiz
