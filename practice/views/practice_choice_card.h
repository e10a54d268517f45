#pragma once

#include "engine/engine.h"
#include "engine/widgets/button.h"
#include "practice/problems/practice_format.h"
#include "practice/problems/practice_problem_unit.h"

class PracticeSubview;

// A choice of a practice problem, with its text as it is to be read. A press selects it, the next one lets it go.
class PracticeChoiceCard : public Button
{
public:
    // One of these, once
    void setSquareCard(const PracticeChoiceUnitInfo& choice, int style, PracticeFormat format);    // styles 0 to 3
    void setRectangleCard(const PracticeChoiceUnitInfo& choice, int style, PracticeFormat format); // 0 and 1
    void setSquareGraphCard(const PracticeChoiceUnitInfo& choice);
    void setRectangleTableCard(const PracticeChoiceUnitInfo& choice);

    const PracticeChoiceUnitInfo& getInfo() const { return choice_; }
    bool isSelected() const { return selected_; }
    float getTextScale() const { return text_ ? text_->getScale() : 1; } // at which it fits
    void setTextScale(float scale);

    std::function<void()> pressedCallback;

private:
    void setUp(const PracticeChoiceUnitInfo& choice, const std::string& normal, const std::string& pressed);
    void addFigure(PracticeSubview* figure, float margin = 14);
    void displayOptionCard(PracticeFormat format, float fontShare);
    void displayPicture(float y, float mostHeight);
    void displayObjects();

    PracticeChoiceUnitInfo choice_;
    bool selected_ = false;
    Label* text_ = nullptr;
};
