#include "art/fonts/font_bytes.h"

#include <stdexcept>

namespace art
{

uint32_t readNumber(const std::string& font, size_t at, int length)
{
    if (at + length > font.size()) throw std::runtime_error("the font is cut short");
    uint32_t value = 0;
    for (int i = 0; i < length; ++i) value = value << 8 | (uint8_t)font[at + i];
    return value;
}

void writeNumber(std::string& font, size_t at, uint32_t value, int length)
{
    if (at + length > font.size()) throw std::runtime_error("the font is cut short");
    for (int i = 0; i < length; ++i) font[at + i] = char(value >> 8 * (length - 1 - i));
}

} // namespace art
