#pragma once

#include <cstdint>
#include <span>
#include <string>
#include <vector>

#include "engine/drawing/text_shaper.h"

namespace engine
{

// For each character how often the reading turns round before it: odd ones are read from the right.
// Empty for a text that is read from the left throughout.
std::vector<int8_t> findReadingLevels(const std::u32string& text);

// From the order in which a line's glyphs are read into that in which they stand, left to right.
void arrange(std::span<TextGlyph> line);

} // namespace engine
