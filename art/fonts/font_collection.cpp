#include "art/fonts/font_collection.h"

#include <stdexcept>

#include "art/fonts/font_bytes.h"

namespace art
{

std::string singleFont(const std::string& font, size_t face)
{
    constexpr size_t kHead = 12, kEntry = 16;
    if (font.compare(0, 4, "ttcf") != 0) {
        if (face != 0) throw std::runtime_error("the font has only face 0");
        return font;
    }
    if (face >= readNumber(font, 8)) throw std::runtime_error("the font has no face " + std::to_string(face));
    size_t start = readNumber(font, 12 + 4 * face);
    size_t tables = readNumber(font, start + 4, 2);

    std::string single = font.substr(start, kHead + tables * kEntry);
    for (size_t i = 0; i < tables; ++i) {
        size_t entry = kHead + i * kEntry;
        size_t offset = readNumber(font, start + entry + 8), length = readNumber(font, start + entry + 12);
        if (offset + length > font.size()) throw std::runtime_error("the font is cut short");
        writeNumber(single, entry + 8, (uint32_t)single.size());
        single.append(font, offset, length);
        single.resize((single.size() + 3) / 4 * 4);
    }
    return single;
}

} // namespace art
