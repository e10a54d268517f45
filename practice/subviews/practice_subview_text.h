#pragma once

#include "practice/subviews/practice_subview.h"

// A text in a box: words dark, sums blue. "( )" is drawn as a blank, the wider the more spaces it holds.
class PracticeSubviewText : public PracticeSubview
{
public:
    static PracticeSubviewText* create(Size box);

    // One line in the middle. With several blanks, what stands between commas goes into two columns.
    void setText(const std::string& text, float fontSize);
    void setTextMultiline(const std::string& text, float fontSize); // from the left, however high it gets
    float getLabelHeight() const { return labelHeight_; }

    static std::string removeSpaces(const std::string& text); // from the key of a sentence, and from nothing else
    static bool isSentenceKey(const std::string& text);
    static float getLanguageFactor();
    static float fitToLanguage(const std::string& text, float fontSize); // sums keep their size

private:
    void setTextWithBlank(const std::string& text, float fontSize, const Rect& box);
    void setMultipleTextWithBlank(const std::string& text, float fontSize);

    float labelHeight_ = 0;
};
