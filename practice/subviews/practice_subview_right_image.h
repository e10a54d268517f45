#pragma once

#include "practice/subviews/practice_subview.h"

// The two numbers of "23+14", one below the other and over a rule.
class PracticeSubviewRightImage : public PracticeSubview
{
public:
    void displayRightImage(const std::string& text);                  // each beside its rods and cubes
    void displayVerticalOP(const std::string& text, float roomWidth); // three digits each

private:
    void addLine(int number, float top);
};
