#pragma once

#include "levelfinder/leveltest/board.h"

class AnswerNumberPadLevelTest;

namespace LevelTest
{

// The answer is typed.
class KeypadBoard : public Board
{
public:
    void handleAnswerEntered(const std::string& typed) override;

protected:
    Rect addInput() override;

private:
    AnswerNumberPadLevelTest* keypad_ = nullptr;
};

} // namespace LevelTest
