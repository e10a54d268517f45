#pragma once

#include "practice/subviews/practice_subview.h"

// A whole and its two parts: "7=3+4" has the whole on top, "3+4=7" below. An "X" stays empty.
class PracticeSubviewNumberBond : public PracticeSubview
{
public:
    void displayNumberBond(const std::string& text);
};
