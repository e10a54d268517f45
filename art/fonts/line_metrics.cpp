#include "art/fonts/line_metrics.h"

#include <cmath>
#include <stdexcept>

#include "art/fonts/font_bytes.h"

namespace art
{

static size_t findTable(const std::string& font, const char* tag)
{
    for (size_t i = 0, count = readNumber(font, 4, 2); i < count; ++i)
        if (font.compare(12 + 16 * i, 4, tag) == 0) return readNumber(font, 12 + 16 * i + 8);
    throw std::runtime_error(std::string("the font has no table ") + tag);
}

std::string withLine(std::string font, double above, double below)
{
    double em = readNumber(font, findTable(font, "head") + 18, 2);
    // Kept twice; readers differ in which they take.
    for (size_t place : {findTable(font, "hhea") + 4, findTable(font, "OS/2") + 68}) {
        writeNumber(font, place, uint32_t(std::lround(above * em)), 2);
        writeNumber(font, place + 2, uint32_t(-std::lround(below * em)), 2);
    }
    return font;
}

} // namespace art
