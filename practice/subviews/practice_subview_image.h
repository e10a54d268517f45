#pragma once

#include "practice/subviews/practice_subview.h"

// The pictures of a problem, each as often as it says.
class PracticeSubviewImage : public PracticeSubview
{
public:
    // To count: scattered, or "Vertical" in rows of that length as far as the room allows, or else in one column.
    void setImageInfo(const PracticeProblemUnit& problem, Size room, int rowLength);
    // A row for each kind; "Vertical": a column.
    void setImageInfo4AlignedSorting(const PracticeProblemUnit& problem);
    // "Vertical": rows as long as there are entries; else such columns.
    void setMultiplicationImageInfo(const PracticeProblemUnit& problem);

private:
    float getMostScale() const override;

    using Line = std::vector<Sprite*>;
    static Line createCopies(const std::vector<PracticeImageUnitInfo>& images);
    static std::vector<Line> group(const Line& copies, size_t length);
    void addLines(const std::vector<Line>& lines, bool asRows, float gap, float lineGap);
    void scatter(const Line& copies, Size room);
};
