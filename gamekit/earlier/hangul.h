#pragma once

#include <cstdint>
#include <string>
#include <utility>
#include <vector>

// The letters of a Korean keyboard and the syllables that they make.
namespace HalvoGameCommon::HInput
{

// Consonants 1 to 30 stand as in Unicode's compatibility letters, from U+3131.
enum eGlyph : int32_t {
    GLYPH_NONE,
    GIYEOK,
    SSANGGIYEOK,
    KS,
    NIEUN,
    NJ,
    NH,
    DIGEUT,
    SSANGDIGEUT,
    RIEUL,
    RK,
    RM,
    RB,
    RS,
    RT,
    RP,
    RH,
    MIEUM,
    BIEUP,
    SSANGBIEUP,
    BS,
    SIOT,
    SSANGSIOT,
    IEUNG,
    JIEUT,
    SSANGJIEUT,
    CHIEUT,
    KIYEUK,
    TIEUT,
    PIEUP,
    HIEUT,
    A,
    YA,
    EO,
    YEO,
    AE,
    YAE,
    E,
    YE,
    O,
    WA,
    WAE,
    OI,
    YO,
    U,
    WO,
    WE,
    WI,
    YU,
    EU,
    UI,
    I
};

enum eGlyphPosition : int32_t {
    INITIAL_CONSONANT = 1,
    VERTICAL_VOWEL = 2,   // to the right of the initial
    HORIZONTAL_VOWEL = 3, // below it
    FINAL_CONSONANT = 5
};

std::string glyphEnum2string(eGlyph glyph);    // "giyeok"
std::string glyphEnum2hanstring(eGlyph glyph); // the letter itself
eGlyph string2GlyphEnum(const std::string& letter);
bool canGlyphPlaceOn(eGlyph glyph, eGlyphPosition position);

// Two parts of a vowel, the vertical one first; either may be missing.
bool canVowelCombine(eGlyph vertical, eGlyph horizontal);
eGlyph getCombinedVowel(eGlyph vertical, eGlyph horizontal);     // none when they don't go together
int getVowelPositionTypeIdx(eGlyph vertical, eGlyph horizontal); // how wide a syllable's vowel is laid out

// What the place holds after a second letter was typed there: both in one, or the second.
eGlyph getChangedGlyph(eGlyphPosition position, eGlyph first, eGlyph second);

// One syllable; "" without a consonant or a vowel.
std::string makeUnicodeString(eGlyph initial, eGlyph vertical, eGlyph horizontal, eGlyph final);
std::string makeUnicodeString_2(eGlyph initial, eGlyph vowel, eGlyph final);
// A syllable's letters at their four places; nothing for any other character.
std::vector<std::pair<eGlyphPosition, eGlyph>> makeHintListFromUnicode(int codePoint);

} // namespace HalvoGameCommon::HInput
