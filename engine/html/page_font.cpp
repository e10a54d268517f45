#include "engine/html/page_font.h"

#include "engine/drawing/reading_order.h"

namespace engine
{

const PageFont::Word& PageFont::shape(const std::string& text)
{
    auto [word, isNew] = words_.try_emplace(text);
    if (isNew) arrange(word->second = shapeText(text, fonts_));
    return word->second;
}

float PageFont::getWidth(const Word& word) const
{
    float width = 0;
    for (const TextGlyph& glyph : word) width += glyph.advance;
    return width * size_;
}

void PageFont::draw(Renderer& renderer, const Affine& toWorld, const std::vector<Placed>& words)
{
    if (!slanted_) {
        TextPainter painter(renderer, toWorld, size_, trace_);
        for (const Placed& placed : words) paint(painter, placed);
        return;
    }
    for (const Placed& placed : words) {
        TextPainter::Trace trace;
        Affine slant{1, 0, 0.2f, 1, placed.pen.x, placed.pen.y};
        TextPainter painter(renderer, toWorld * slant, size_, trace);
        paint(painter, {placed.word, {}, placed.color});
    }
}

void PageFont::paint(TextPainter& painter, const Placed& placed) const
{
    Vec2 pen = placed.pen;
    for (const TextGlyph& glyph : *placed.word) {
        if (glyph.visible)
            painter.draw(fonts_.get(glyph.font), glyph.glyph, pen + Vec2(glyph.x, glyph.y) * size_, placed.color);
        pen.x += glyph.advance * size_;
    }
}

} // namespace engine
