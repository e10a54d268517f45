#pragma once

#include "gamekit/input/halvo_number_pad.h"

// The keypad of the app's own games, or that of the monster quiz.
class AnswerNumberPad : public HalvoGameCommon::HalvoNumberPad
{
public:
    static AnswerNumberPad* create(bool normalGame) { return make<AnswerNumberPad>(normalGame); }
    using HalvoNumberPad::init;
    bool init(bool normalGame);

private:
    bool initWithMonsterQuiz();
};
