#pragma once

#include <functional>
#include <vector>

#include "engine/base/geometry.h"
#include "engine/drawing/text_shaper.h"

namespace engine
{

// A line holds the glyphs [begin, end). Blanks at which a line was broken don't count
// for its width.
struct TextLine {
    int begin = 0, end = 0;
    float width = 0;
};

struct TextLayout {
    float size = 20;    // points per em
    float maxWidth = 0; // 0: lines end at "\n" only
    std::function<bool(char32_t before, char32_t after)> canBreakBetween;

    std::vector<TextLine> breakLines(const std::vector<TextGlyph>& glyphs) const;
};

// At blanks, and between any two Chinese, Japanese or Korean characters; but no line
// begins with a full stop, a comma, a closing bracket or a small kana, or ends with an
// opening bracket. Breaking a Japanese or Korean text with blanks leaves its words whole
// where it can.
bool canLineBreakBetween(char32_t before, char32_t after);

} // namespace engine
