#pragma once

#include <string>

#include "engine/widgets/text.h"

// A text as a widget. The slim digit one looks off the centre, so "1" and "11" are drawn a
// little further left than where setPositionForOffset() puts them.
class VeskUIText : public Text
{
public:
    static VeskUIText* create();
    static VeskUIText* create(const std::string& text, const std::string& fontName, int size);
    static VeskUIText* createUITextToFitWidth(const std::string& text, float size, Size box, std::string fontName,
                                              Color color);
    static float getDigitOffset(const std::string& text, const std::string& fontName, float size);

    void setPositionForOffset(Vec2 position);
    void setString(const std::string& text);

private:
    float offsetX_ = 0;
    std::string fontName_;
};
