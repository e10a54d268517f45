#pragma once

#include <string>
#include <vector>

#include "engine/drawing/label.h"

// Plain texts. A font with "Helvetica" in its name is the device's own, any other one a
// file; where that file can't be used the device's font stands in.
class VeskLabel : public Label
{
public:
    static VeskLabel* createWithSystemFont(const std::string& text, const std::string& fontName, float size,
                                           Size dimensions = {}, Align align = Align::left,
                                           VerticalAlign vertical = VerticalAlign::top);
    // Null when the file can't be used.
    static VeskLabel* createWithTTF(const std::string& text, const std::string& fontFile, float size,
                                    Size dimensions = {}, Align align = Align::left,
                                    VerticalAlign vertical = VerticalAlign::top);

    // These stand in the vertical middle.
    static VeskLabel* createLabel(const std::string& text, float size, Size box, const std::string& fontName,
                                  Color color, Align align = Align::left);
    static VeskLabel* createLabelWithRightAlignment(const std::string& text, float size, Size box,
                                                    const std::string& fontName, Color color);
    // Made smaller, never larger, to fit the box; a height of 0 doesn't count.
    static VeskLabel* createLabelToFitWidth(const std::string& text, float size, Size box, const std::string& fontName,
                                            Color color, Align align = Align::left);
    static Label* createLabelMultiline(const std::string& text, float size, Size box, const std::string& fontName,
                                       Color color, Align align = Align::left);
    static VeskLabel* createLabelTrucateTail(const std::string& text, float size, Size box, const std::string& fontName,
                                             Color color, Align align = Align::left);

    void drawUnderline();
    // Colours what stands in braces; the braces go. Only file fonts have letters to colour.
    void set2Color(Color normal, Color highlight, bool underline);
    Rect getTouchArea(int index) const; // of a coloured run; empty when there is none

    // Round numerals are drawn a little lower than where the label is placed.
    using Label::setPosition;
    void setPosition(Vec2 position) override { Label::setPosition(position - Vec2(0, offsetY_)); }
    Vec2 getPosition() const override { return position_ + Vec2(0, offsetY_); }

private:
    static VeskLabel* create(const std::string& text, float size, Size dimensions, const std::string& fontName,
                             Color color, Align align, bool fontShowsWon = true);

    float offsetY_ = 0;
    std::vector<Rect> touchAreas_;
};
