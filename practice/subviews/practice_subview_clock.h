#pragma once

#include "practice/subviews/practice_subview.h"

// A time, written as "3:30".
class PracticeSubviewClock : public PracticeSubview
{
public:
    void showAnalogClock(const std::string& time, bool onCard); // its hands sweep there
    void showDigitalClock(const std::string& time);
};
