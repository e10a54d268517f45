#pragma once

#include <string>
#include <vector>

#include "engine/drawing/label.h"

// A block of text in which {braces} mark runs of a second look and "\n" breaks the line.
class VeskLabelV2 : public Node
{
public:
    struct Property {
        std::string fontName;          // empty: the app's regular font
        std::string highlightFontName; // empty: fontName
        float fontSize = 0;
        float highlightFontSize = 0; // 0: fontSize
        Color textColor = Color::transparent;
        Color highlightColor = Color::transparent; // also of underlines; transparent: textColor
        bool underlineAll = false;
        bool underlineHighlight = false;
        int alignment = 0; // 0 left, 1 centre, 2 right
        float lineSpacing = 1.1f;
        bool shrinkToFit = false; // to the box's width, in place of wrapping
        Size size;                // lines wrap at a width of 2 or more
        bool noCharacterSplit = false;
        Vec2 underlineOffset;
        int underlineThickness = 0; // 0: a twentieth of the font size
    };

    static VeskLabelV2* create();

    void drawWithProperty(const std::string& text, const Property& property);
    void drawSimple(const std::string& text, const std::string& fontName, Color color, Size boxSize, float fontSize);
    void changeText(const std::string& text);
    const std::string& getString() const { return text_; } // with its braces
    void setTextColor(Color color);

    Rect getHLArea(int index) const; // a marked run to touch; empty when there is none

    static std::vector<std::string> splitCharsUTF8(const std::string& text);
    // How much higher a font's words are placed.
    static float getOffsetY(const std::string& fontName, float size);

private:
    struct Word;
    struct Layout;

    bool wraps() const;
    void applyDefaults();
    std::vector<Word> split() const;
    void createLabels(std::vector<Word>& words);
    static float measureRun(const std::vector<Word>& words, size_t first);
    Layout placeLabels(std::vector<Word>& words);
    void trace();
    void drawUnderline(Vec2 corner, float width, float fontSize);

    Property property_;
    std::string text_;
    std::vector<Label*> labels_;
    std::vector<Rect> highlightAreas_;
};
