/*
 * Replaces Thai marks and two consonants with private-use forms chosen by their neighbours. One
 * pass reads from the untouched input and appends to a second string, so a replaced character
 * never upsets the tests on the next one.
 */
#include "gamekit/earlier/thai_font_adjuster.h"

#include <string_view>

#include "engine/base/utf8.h"

namespace HalvoGameCommon
{

namespace
{

constexpr char16_t kSaraAa = 0x0E32, kSaraAm = 0x0E33, kNikhahit = 0x0E4D, kNikhahitLeft = 0xF711;

bool isBetween(char16_t c, char16_t first, char16_t last)
{
    return c >= first && c <= last;
}
bool isOneOf(char16_t c, std::u16string_view set)
{
    return c != 0 && set.find(c) != set.npos;
}
bool isTone(char16_t c)
{
    return isBetween(c, 0x0E48, 0x0E4C);
}
bool isLowerVowel(char16_t c)
{
    return isBetween(c, 0x0E38, 0x0E3A);
}
bool isBase(char16_t c)
{
    return isBetween(c, 0x0E01, 0x0E30) || c == 0x0E40 || c == 0x0E41;
}
bool isTall(char16_t c)
{
    return isOneOf(c, u"\x0E1B\x0E1D\x0E1F\x0E2C");
}

constexpr std::u16string_view kUpperVowels = u"\x0E31\x0E34\x0E35\x0E36\x0E37\x0E47\x0E4D";
// Pairs by index with kUpperVowels; both must keep the same order and length.
constexpr std::u16string_view kUpperVowelsLeft = u"\xF710\xF701\xF702\xF703\xF704\xF712\xF711";

} // namespace

std::string ThaiFontAdjuster::Adjust(const std::string& text)
{
    std::u16string from = engine::toUtf16(text), to;
    for (size_t i = 0; i < from.size(); ++i) {
        char16_t c = from[i], before = i > 0 ? from[i - 1] : u'\0', beforeThat = i > 1 ? from[i - 2] : u'\0';
        char16_t next = i + 1 < from.size() ? from[i + 1] : u'\0';

        if (isTone(c)) {
            // A lower vowel sits beneath the consonant, so the tone looks past it for its base.
            char16_t base = isLowerVowel(before) && i > 1 ? beforeThat : before;
            bool raised = next == kSaraAm || next == kNikhahit;
            if (isTall(base) && raised) {
                // The subtraction wraps within 16 bits: 0x0E48 - 0x1735 gives 0xF713. The nikhahit
                // goes before the tone, although it came after it.
                to += {kNikhahitLeft, char16_t(c - 0x1735)};
                // Sara am is split into the nikhahit, already written, and sara aa. The next
                // character is used up either way, so the index skips it.
                if (next == kSaraAm) to += kSaraAa;
                ++i;
                continue;
            }
            // Three shifts for a tone: left above a vowel on a tall consonant, low and left right
            // on a tall one, or just low on another base with no nikhahit to follow.
            bool afterTallVowel = isOneOf(before, kUpperVowels) && isTall(beforeThat);
            if (afterTallVowel)
                c -= 0x1735;
            else if (isTall(base))
                c -= 0x1743;
            else if (isBase(base) && !raised)
                c -= 0x173E;
        } else if (isOneOf(c, kUpperVowels) && isTall(before)) {
            c = kUpperVowelsLeft[kUpperVowels.find(c)];
        } else if (isLowerVowel(c) && (before == 0x0E0E || before == 0x0E0F)) {
            c -= 0x1720;
        } else if (c == 0x0E0D && isLowerVowel(next)) {
            c = 0xF70F;
        } else if (c == 0x0E10 && isLowerVowel(next)) {
            c = 0xF700;
        }
        to += c;
    }
    return engine::toUtf8(to);
}

} // namespace HalvoGameCommon
