#pragma once

#include "practice/subviews/practice_subview.h"

// A row of timed practice: a fact with a slot for its missing number, and afterwards a mark.
class PracticeSubviewQuickFacts : public PracticeSubview
{
public:
    static float getMostFontSize(const std::string& fact, float width);
    static PracticeSubviewQuickFacts* create(const std::string& fact, Size size, float fontSize);
    int getAnswer() const { return answer_; }

    void setFuture();
    void setCurrent();
    void setEntered(int number, bool correct);
    void showAnswer(); // the right one
    void setPast();    // shows what was entered

private:
    void setProblem(const std::string& text);
    Label* fillSlot(const std::string& picture, const std::string& text);

    int answer_ = 0, enteredAnswer_ = 0;
    bool correct_ = false;
    float fontSize_ = 0, unit_ = 0;
    Node* answerSlot_ = nullptr;
    Sprite* mark_ = nullptr;
};
