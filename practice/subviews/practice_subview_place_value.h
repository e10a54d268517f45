#pragma once

#include "practice/subviews/practice_subview.h"

// Numbers as flats, rods and cubes: "245", "30+4", "52-7" or "12,21".
class PracticeSubviewPlaceValue : public PracticeSubview
{
public:
    void setValues(const std::string& text, bool horizontal);
    void setValues(const std::string& text, Size room); // a sum's side by side where that makes them larger

private:
    static PracticeSubview* createPlaceValue(int number, int mostHundreds, bool horizontal);
    static PracticeSubview* createPlaceValueGroup(int count, const std::string& picture, int rowLength, int rows);
    void lineUp(const std::vector<Node*>& items, bool horizontal, float gap);
};
