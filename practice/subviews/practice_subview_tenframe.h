#pragma once

#include "practice/subviews/practice_subview.h"

// Dots in frames of ten: "13", "5+7" in a colour each, "9-4" with four of them dotted, and "3,7" side by side.
class PracticeSubviewTenframe : public PracticeSubview
{
public:
    void displayTenFrame(const std::string& text, int framesARow, bool compact);
    void displaySpecialTenFrame(const std::string& text); // a sum and its frames: "8+5=?##8,5"

private:
    void addGroup(const std::string& text, int framesARow, bool compact);
};
