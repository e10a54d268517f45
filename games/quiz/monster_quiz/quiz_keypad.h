/*
 * Declares a number keypad with its own look and key sounds, and a window that can hold a monster.
 */
#pragma once

#include "gamekit/input/number_keypad.h"

namespace MonsterQuiz
{

class QuizKeypad : public HalvoGameCommon::NumberKeypad
{
public:
    bool init() override;
    void showInWindow(Node* monster); // behind the answer

private:
    void playKeySound(int key) override;

    Node* window_ = nullptr;
};

} // namespace MonsterQuiz
