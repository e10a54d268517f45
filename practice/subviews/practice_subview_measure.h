#pragma once

#include "practice/subviews/practice_subview.h"

// Copies of the first picture in a row, and the things to measure above them; "Vertical": in a column, and beside it.
class PracticeSubviewMeasure : public PracticeSubview
{
public:
    void displayImagesWithMeasuringTools(const PracticeProblemUnit& problem);

private:
    float getMostScale() const override { return 1.4f; }
};
