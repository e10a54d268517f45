#pragma once

#include <string>
#include <unordered_map>
#include <vector>

#include "engine/drawing/font_set.h"
#include "engine/drawing/text_painter.h"
#include "engine/drawing/text_shaper.h"

namespace engine
{

// One of a page's fonts. Remembers every word that it has set.
class PageFont
{
public:
    using Word = std::vector<TextGlyph>;

    PageFont(const FontSet& fonts, float size, bool slanted) : fonts_(fonts), size_(size), slanted_(slanted) {}

    float getSize() const { return size_; }
    float getAscent() const { return fonts_.getMain().getAscent() * size_; }
    float getDescent() const { return fonts_.getMain().getDescent() * size_; }
    const Word& shape(const std::string& text);
    float getWidth(const Word& word) const;

    struct Placed {
        const Word* word;
        Vec2 pen; // on the baseline, y up
        Color color;
    };
    void draw(Renderer& renderer, const Affine& toWorld, const std::vector<Placed>& words);

private:
    void paint(TextPainter& painter, const Placed& placed) const;

    const FontSet& fonts_;
    float size_;
    bool slanted_;
    std::unordered_map<std::string, Word> words_;
    TextPainter::Trace trace_;
};

} // namespace engine
