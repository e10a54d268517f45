#pragma once

#include "gamekit/input/halvo_number_pad_mini.h"

// The small keypad as the app's own screens open it.
class AnswerFloatingPad : public HalvoGameCommon::HalvoNumberPadMini
{
public:
    enum Direction { automatic, above, below, right, left };

    static AnswerFloatingPad* create(Size area);
    void show(Rect target, Rect bounds, Direction direction = automatic);
};
