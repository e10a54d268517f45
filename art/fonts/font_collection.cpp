#include "art/fonts/font_collection.h"

#include <cstdint>
#include <stdexcept>

namespace art
{

static uint32_t number(const std::string& bytes, size_t at, int length = 4)
{
    if (at + length > bytes.size()) throw std::runtime_error("the font is cut short");
    uint32_t value = 0;
    for (int i = 0; i < length; ++i) value = value << 8 | (uint8_t)bytes[at + i];
    return value;
}

static void putNumber(std::string& bytes, size_t at, uint32_t value)
{
    for (int i = 0; i < 4; ++i) bytes[at + i] = char(value >> (24 - 8 * i));
}

std::string singleFont(const std::string& font, size_t face)
{
    constexpr size_t kHead = 12, kEntry = 16;
    if (font.compare(0, 4, "ttcf") != 0) {
        if (face != 0) throw std::runtime_error("the font has only face 0");
        return font;
    }
    if (face >= number(font, 8)) throw std::runtime_error("the font has no face " + std::to_string(face));
    size_t start = number(font, 12 + 4 * face);
    size_t tables = number(font, start + 4, 2);

    std::string single = font.substr(start, kHead + tables * kEntry);
    for (size_t i = 0; i < tables; ++i) {
        size_t entry = kHead + i * kEntry;
        size_t offset = number(font, start + entry + 8), length = number(font, start + entry + 12);
        if (offset + length > font.size()) throw std::runtime_error("the font is cut short");
        putNumber(single, entry + 8, (uint32_t)single.size());
        single.append(font, offset, length);
        single.resize((single.size() + 3) / 4 * 4);
    }
    return single;
}

} // namespace art
