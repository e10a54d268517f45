#include "engine/drawing/text_block.h"

#include <algorithm>

#include "engine/drawing/reading_order.h"

namespace engine
{

void TextBlock::shape(const std::string& text)
{
    glyphs = fonts ? shapeText(text, *fonts) : std::vector<TextGlyph>();
    glyphs.shrink_to_fit();
}

void TextBlock::layOut(std::function<bool(char32_t, char32_t)> canBreakBetween)
{
    lines.clear();
    textSize = size = {};
    if (glyphs.empty()) return;

    TextLayout layout;
    layout.size = fontSize;
    if (wraps) layout.maxWidth = box.width > 0 ? box.width : maxLineWidth;
    layout.canBreakBetween = std::move(canBreakBetween);
    lines = layout.breakLines(glyphs);
    arranged.clear();
    if (std::ranges::any_of(glyphs, [](const TextGlyph& glyph) { return glyph.level > 0; })) {
        arranged = glyphs;
        for (const TextLine& line : lines)
            arrange(std::span(arranged).subspan(size_t(line.begin), size_t(line.end - line.begin)));
    }

    for (const TextLine& line : lines) textSize.width = std::max(textSize.width, line.width);
    float count = float(lines.size());
    textSize.height = count * getLineHeight() + (count - 1) * lineSpacing;
    size = {box.width > 0 ? box.width : textSize.width, box.height > 0 ? box.height : textSize.height};
}

float TextBlock::getFontHeight() const
{
    return fonts ? (fonts->getMain().getAscent() + fonts->getMain().getDescent()) * fontSize : 0;
}

Vec2 TextBlock::getLineStart(int line) const
{
    Size room(size.width - lines[size_t(line)].width, size.height - textSize.height);
    float left = align == Align::left ? 0 : align == Align::center ? room.width / 2 : room.width;
    float above = vertical == VerticalAlign::top      ? 0
                  : vertical == VerticalAlign::center ? room.height / 2
                                                      : room.height;
    float top = size.height - above - float(line) * (getLineHeight() + lineSpacing);
    // The font's own height sits in the middle of the line's.
    return {left, top - (getLineHeight() + getFontHeight()) / 2 + fonts->getMain().getDescent() * fontSize};
}

std::optional<Rect> TextBlock::findLetter(int index) const
{
    std::optional<Rect> letter;
    eachGlyph([&](const TextGlyph& glyph, int, Vec2 pen) {
        if (glyph.index != index || !glyph.visible) return;
        Rect ink = fonts->get(glyph.font).getInk(glyph.glyph);
        Rect placed(pen + (Vec2(glyph.x, glyph.y) + ink.origin) * fontSize, ink.size * fontSize);
        letter = letter ? letter->unite(placed) : placed;
    });
    return letter;
}

} // namespace engine
