#pragma once

#include "practice/subviews/practice_subview.h"

// A table or a bar graph, of a problem's pictures or of a choice's numbers.
class PracticeSubviewTable : public PracticeSubview
{
public:
    void displayTable(const PracticeProblemUnit& problem, float roomWidth);           // a row a kind
    void displayVerticalTable(const PracticeProblemUnit& problem, Size room);         // its copies under each name
    void displayHorizontalTable(const PracticeProblemUnit& problem, float roomWidth); // its number under each name
    void displayVerticalGraphFromMain(const PracticeProblemUnit& problem);

    // For cards
    void displayVerticalTableAtOption(const PracticeChoiceUnitInfo& choice, float cardWidth);
    void displayVerticalGraph(const PracticeChoiceUnitInfo& choice);

    static constexpr float kRowHeight = 150, kLineWidth = 10;
    static constexpr Color kLineColor{84, 215, 255};

private:
    using Bars = std::vector<PracticeGraphUnitInfo>;
    void addNumberTable(const Bars& bars, Size size, float fontSize, float lineWidth, Color color);
    // With pictures under the bars, where there are any; else with their names.
    void addGraph(const Bars& bars, const std::vector<std::string>& pictures, float columnWidth, Color color);
};
