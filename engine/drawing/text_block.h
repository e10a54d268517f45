#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/drawing/label.h"
#include "engine/drawing/text_layout.h"

namespace engine
{

// A text of one font and size, line by line in its box. What stands first is set from
// outside, the rest follows from it.
struct TextBlock {
    const FontSet* fonts = nullptr; // null: nothing shows
    float fontSize = 20;
    Size box;
    float maxLineWidth = 0, lineHeight = 0, lineSpacing = 0;
    Align align = Align::left;
    VerticalAlign vertical = VerticalAlign::top;
    bool wraps = true;

    std::vector<TextGlyph> glyphs;
    std::vector<TextGlyph> arranged; // as they stand, where some are read from the right; else empty
    std::vector<TextLine> lines;
    Size textSize, size; // without and with the box

    void shape(const std::string& text);
    void layOut(std::function<bool(char32_t before, char32_t after)> canBreakBetween);

    float getLineHeight() const { return lineHeight > 0 ? lineHeight : getFontHeight(); }
    // Around the inked part of a character; none for blanks.
    std::optional<Rect> findLetter(int index) const;
    // From left to right: visit(glyph, line, pen on the baseline)
    template <class Visit>
    void eachGlyph(Visit visit) const
    {
        const auto& shown = arranged.empty() ? glyphs : arranged;
        for (int line = 0; line < int(lines.size()); ++line) {
            auto [begin, end, width] = lines[size_t(line)];
            Vec2 pen = getLineStart(line);
            for (int i = begin; i < end; ++i) {
                visit(shown[size_t(i)], line, pen);
                pen.x += shown[size_t(i)].advance * fontSize;
            }
        }
    }

private:
    float getFontHeight() const;
    Vec2 getLineStart(int line) const;
};

} // namespace engine
