#pragma once

#include <cstdint>
#include <string_view>
#include <vector>

#include "engine/drawing/font_set.h"

namespace engine
{

// A character as its font draws it, or a part of one. Measures are in ems.
struct TextGlyph {
    char32_t character = 0;
    int index = 0; // of the character's first UTF-16 unit; the same for all its parts
    float advance = 0;
    float x = 0, y = 0; // from the pen
    uint16_t glyph = 0;
    uint8_t font = 0; // place in the font set
    int8_t level = 0; // odd: read from the right
    bool visible = true;
};

bool isBlank(char32_t character);

// One glyph at least for each letter that takes part in the layout, line breaks included, in
// the order of reading.
std::vector<TextGlyph> shapeText(std::string_view utf8, const FontSet& fonts);

} // namespace engine
