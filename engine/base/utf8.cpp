/*
 * Converts text between UTF-8, UTF-16 and UTF-32, and finds where a grapheme begins. Conversions
 * from UTF-8 go through toUtf32(), which toUtf16() builds on; both ways back go through the
 * toUtf8() for a single character.
 */
#include "engine/base/utf8.h"

#include <unigbrk.h>

namespace engine
{

std::u32string toUtf32(std::string_view s)
{
    std::u32string out;
    out.reserve(s.size());
    for (size_t i = 0; i < s.size();) {
        unsigned char c = (unsigned char)s[i++];
        // C0 and C1 could only start overlong forms and F5 upwards would pass U+10FFFF, so they
        // count as broken, as does a stray continuation byte.
        int more = c < 0x80                ? 0
                   : c >= 0xC2 && c < 0xE0 ? 1
                   : c >= 0xE0 && c < 0xF0 ? 2
                   : c >= 0xF0 && c < 0xF5 ? 3
                                           : -1;
        if (more < 0) {
            out += U'\uFFFD';
            continue;
        }
        // Keeps the lead byte's payload: E2 82 AC has more = 2, so E2 & 0F gives 2, and the loop
        // makes it 0x82, then 0x20AC.
        char32_t code = more == 0 ? c : c & (0x3F >> more);
        int read = 0;
        // A byte that doesn't continue the sequence stays unread and starts the next character.
        while (read < more && i < s.size() && ((unsigned char)s[i] & 0xC0) == 0x80) {
            code = code << 6 | ((unsigned char)s[i++] & 0x3F);
            ++read;
        }
        static constexpr char32_t kLeast[] = {0, 0x80, 0x800, 0x10000};
        bool broken = read < more || code < kLeast[more] || code > 0x10FFFF || (code >= 0xD800 && code < 0xE000);
        out += broken ? U'\uFFFD' : code;
    }
    return out;
}

std::string toUtf8(char32_t c)
{
    std::string s;
    if (c < 0x80) {
        s += char(c);
    } else if (c < 0x800) {
        s += {char(0xC0 | c >> 6), char(0x80 | (c & 0x3F))};
    } else if (c < 0x10000) {
        s += {char(0xE0 | c >> 12), char(0x80 | (c >> 6 & 0x3F)), char(0x80 | (c & 0x3F))};
    } else {
        s += {char(0xF0 | c >> 18), char(0x80 | (c >> 12 & 0x3F)), char(0x80 | (c >> 6 & 0x3F)),
              char(0x80 | (c & 0x3F))};
    }
    return s;
}

std::string toUtf8(std::u32string_view text)
{
    std::string s;
    for (char32_t c : text) s += toUtf8(c);
    return s;
}

std::u16string toUtf16(std::string_view utf8)
{
    std::u16string out;
    for (char32_t c : toUtf32(utf8)) {
        // U+1F600 leaves 0xF600, which splits into D83D and DE00.
        if (c >= 0x10000) {
            out += char16_t(0xD800 + ((c - 0x10000) >> 10));
            out += char16_t(0xDC00 + ((c - 0x10000) & 0x3FF));
        } else {
            out += char16_t(c);
        }
    }
    return out;
}

std::string toUtf8(std::u16string_view text)
{
    std::string s;
    for (size_t i = 0; i < text.size(); ++i) {
        char32_t c = text[i];
        if (c >= 0xD800 && c < 0xDC00 && i + 1 < text.size() && text[i + 1] >= 0xDC00 && text[i + 1] < 0xE000)
            c = 0x10000 + ((c - 0xD800) << 10) + (text[++i] - 0xDC00u);
        else if (c >= 0xD800 && c < 0xE000)
            c = 0xFFFD;
        s += toUtf8(c);
    }
    return s;
}

// Past the end it gives the size, so an empty text never reaches the library. For "e" followed by
// CC 81, byte 2 goes back to 0.
size_t findLetterStart(std::string_view utf8, size_t byte)
{
    if (byte >= utf8.size()) return utf8.size();
    std::string starts(utf8.size(), 0);
    u8_grapheme_breaks(reinterpret_cast<const uint8_t*>(utf8.data()), utf8.size(), starts.data());
    while (byte > 0 && !starts[byte]) --byte;
    return byte;
}

} // namespace engine
