/*
 * Turns keyboard letters into Korean syllables and back by looking them up in ordered strings.
 * Glyph numbers index kLetters and kNames, while the places in kInitials, kVowels and kFinals give
 * the numbers from which a syllable's code point is worked out. A vowel is handled as a vertical
 * and a horizontal part, joined by kCompounds. The order of letters in these tables is therefore
 * part of the arithmetic.
 */
#include "gamekit/earlier/hangul.h"

#include <algorithm>
#include <string_view>

#include "engine/base/utf8.h"

namespace HalvoGameCommon::HInput
{

namespace
{
using Letters = std::u16string_view;

// In the order of eGlyph.
constexpr Letters kLetters = u"ㄱㄲㄳㄴㄵㄶㄷㄸㄹㄺㄻㄼㄽㄾㄿㅀㅁㅂㅃㅄㅅㅆㅇㅈㅉㅊㅋㅌㅍㅎ"
                             u"ㅏㅑㅓㅕㅐㅒㅔㅖㅗㅘㅙㅚㅛㅜㅝㅞㅟㅠㅡㅢㅣ";
// Runs parallel to kLetters and eGlyph; a new letter has to go into all three at the same place.
constexpr const char* kNames[] = {
    "giyeok",     "ssanggiyeok", "ks",    "nieun",     "nj",    "nh",    "digeut",     "ssangdigeut", "rieul",
    "rk",         "rm",          "rb",    "rs",        "rt",    "rp",    "rh",         "mieum",       "bieup",
    "ssangbieup", "bs",          "siot",  "ssangsiot", "ieung", "jieut", "ssangjieut", "chieut",      "kiyeuk",
    "tieut",      "pieup",       "hieut", "a",         "ya",    "eo",    "yeo",        "ae",          "yae",
    "e",          "ye",          "o",     "wa",        "wae",   "oi",    "yo",         "u",           "wo",
    "we",         "wi",          "yu",    "eu",        "ui",    "i"};

// In the order in which Unicode counts syllables.
constexpr Letters kInitials = u"ㄱㄲㄴㄷㄸㄹㅁㅂㅃㅅㅆㅇㅈㅉㅊㅋㅌㅍㅎ";
constexpr Letters kVowels = u"ㅏㅐㅑㅒㅓㅔㅕㅖㅗㅘㅙㅚㅛㅜㅝㅞㅟㅠㅡㅢㅣ";
// 27 finals; with "no final" as number 0 there are 28 endings, so the index here is one less than
// the ending.
constexpr Letters kFinals = u"ㄱㄲㄳㄴㄵㄶㄷㄹㄺㄻㄼㄽㄾㄿㅀㅁㅂㅄㅅㅆㅇㅈㅊㅋㅌㅍㅎ";
constexpr Letters kVertical = u"ㅏㅑㅓㅕㅐㅒㅔㅖㅣ", kHorizontal = u"ㅗㅛㅜㅠㅡ";
// 19 initials times 21 vowels times 28 endings make 11172.
constexpr int kFirstSyllable = 0xAC00, kSyllables = 11172;

// Two letters and what they make.
constexpr Letters kCompounds[] = {u"ㅏㅗㅘ", u"ㅐㅗㅙ", u"ㅣㅗㅚ", u"ㅓㅜㅝ", u"ㅔㅜㅞ", u"ㅣㅜㅟ", u"ㅣㅡㅢ"};
constexpr Letters kDoubleInitials[] = {u"ㄱㄱㄲ", u"ㄷㄷㄸ", u"ㅂㅂㅃ", u"ㅅㅅㅆ", u"ㅈㅈㅉ"};
// Either order of the two strokes gives the same vowel.
constexpr Letters kDoubleVowels[] = {u"ㅏㅣㅐ", u"ㅑㅣㅒ", u"ㅓㅣㅔ", u"ㅕㅣㅖ",
                                     u"ㅣㅏㅐ", u"ㅣㅑㅒ", u"ㅣㅓㅔ", u"ㅣㅕㅖ"};
constexpr Letters kDoubleFinals[] = {u"ㄱㄱㄲ", u"ㄱㅅㄳ", u"ㄴㅈㄵ", u"ㄴㅎㄶ", u"ㄹㄱㄺ", u"ㄹㅁㄻ", u"ㄹㅂㄼ",
                                     u"ㄹㅅㄽ", u"ㄹㅌㄾ", u"ㄹㅍㄿ", u"ㄹㅎㅀ", u"ㅂㅅㅄ", u"ㅅㅅㅆ"};

char16_t toLetter(eGlyph glyph)
{
    return glyph >= 1 && size_t(glyph) <= kLetters.size() ? kLetters[size_t(glyph) - 1] : u'\0';
}

eGlyph toGlyph(char16_t letter)
{
    // A failed find returns npos, the largest size_t, and adding 1 wraps it to 0, which is
    // GLYPH_NONE.
    return eGlyph(kLetters.find(letter) + 1); // none when it isn't there
}

bool isOneOf(Letters letters, eGlyph glyph)
{
    char16_t letter = toLetter(glyph);
    // GLYPH_NONE has the letter 0 and belongs to no set.
    return letter && letters.find(letter) != Letters::npos;
}

template <class Rules>
eGlyph merge(const Rules& rules, eGlyph first, eGlyph second)
{
    for (Letters rule : rules)
        if (rule[0] == toLetter(first) && rule[1] == toLetter(second)) return toGlyph(rule[2]);
    return GLYPH_NONE;
}

// What doesn't belong there counts as the first.
int getIndex(Letters letters, eGlyph glyph)
{
    return isOneOf(letters, glyph) ? int(letters.find(toLetter(glyph))) : 0;
}
} // namespace

std::string glyphEnum2string(eGlyph glyph)
{
    return toLetter(glyph) ? kNames[glyph - 1] : "";
}

std::string glyphEnum2hanstring(eGlyph glyph)
{
    return toLetter(glyph) ? engine::toUtf8(char32_t(toLetter(glyph))) : "";
}

eGlyph string2GlyphEnum(const std::string& letter)
{
    std::u16string text = engine::toUtf16(letter);
    // Anything but a single UTF-16 unit, such as an empty or longer text, gives none.
    return text.size() == 1 ? toGlyph(text[0]) : GLYPH_NONE;
}

bool canGlyphPlaceOn(eGlyph glyph, eGlyphPosition position)
{
    // Compound vowels such as ㅘ fit neither vowel place, as they have to be entered in two parts.
    // An unknown position gets an empty set and refuses every glyph.
    return isOneOf(position == INITIAL_CONSONANT  ? kInitials
                   : position == VERTICAL_VOWEL   ? kVertical
                   : position == HORIZONTAL_VOWEL ? kHorizontal
                   : position == FINAL_CONSONANT  ? kFinals
                                                  : Letters(),
                   glyph);
}

// --- Vowels and double letters

eGlyph getCombinedVowel(eGlyph vertical, eGlyph horizontal)
{
    // With one part missing the other is the whole vowel; with both missing the result is none.
    if (!vertical || !horizontal) return vertical ? vertical : horizontal;
    return merge(kCompounds, vertical, horizontal);
}

bool canVowelCombine(eGlyph vertical, eGlyph horizontal)
{
    return !vertical || !horizontal || getCombinedVowel(vertical, horizontal);
}

int getVowelPositionTypeIdx(eGlyph vertical, eGlyph horizontal)
{
    constexpr Letters kOneStem = u"ㅏㅑㅓㅕㅘㅚㅝㅟㅢㅣ", kTwoStems = u"ㅐㅒㅔㅖㅙㅞ";
    // The vertical part decides first: ㅏ gives 3 with or without ㅗ, ㅐ gives 2, ㅗ alone gives 1 and
    // no vowel 0.
    if (isOneOf(kOneStem, vertical)) return 3;
    if (isOneOf(kTwoStems, vertical)) return 2;
    return isOneOf(kHorizontal, horizontal) ? 1 : 0;
}

eGlyph getChangedGlyph(eGlyphPosition position, eGlyph first, eGlyph second)
{
    eGlyph both = position == INITIAL_CONSONANT ? merge(kDoubleInitials, first, second)
                  : position == VERTICAL_VOWEL  ? merge(kDoubleVowels, first, second)
                  : position == FINAL_CONSONANT ? merge(kDoubleFinals, first, second)
                                                : GLYPH_NONE;
    // For a final, ㄱ then ㅅ becomes ㄳ, but ㄱ then ㄴ leaves ㄴ, replacing the first.
    return both ? both : second;
}

// --- Syllables

std::string makeUnicodeString(eGlyph initial, eGlyph vertical, eGlyph horizontal, eGlyph final)
{
    if (!vertical && !horizontal) return "";
    eGlyph vowel = getCombinedVowel(vertical, horizontal);
    // Two parts that don't go together, such as ㅏ with ㅡ, are written as ㅏ.
    return makeUnicodeString_2(initial, vowel ? vowel : A, final);
}

std::string makeUnicodeString_2(eGlyph initial, eGlyph vowel, eGlyph final)
{
    if (!initial || !vowel) return "";
    int syllable = getIndex(kInitials, initial) * int(kVowels.size()) + getIndex(kVowels, vowel);
    // A consonant that can't be a final, such as ㄸ, counts as no ending.
    int ending = isOneOf(kFinals, final) ? getIndex(kFinals, final) + 1 : 0;
    // For 한, ㅎ is 18, ㅏ is 0 and ㄴ is ending 4: (18 * 21 + 0) * 28 + 4 = 10588, which added to
    // 0xAC00 gives U+D55C.
    return engine::toUtf8(char32_t(kFirstSyllable + syllable * (int(kFinals.size()) + 1) + ending));
}

std::vector<std::pair<eGlyphPosition, eGlyph>> makeHintListFromUnicode(int codePoint)
{
    int syllable = codePoint - kFirstSyllable, endings = int(kFinals.size()) + 1, vowels = int(kVowels.size());
    if (syllable < 0 || syllable >= kSyllables) return {};
    // Undoes the sum above: dividing by 28 drops the ending, and the remainder by 21 is the vowel.
    char16_t vowel = kVowels[size_t(syllable / endings % vowels)];
    eGlyph vertical = kVertical.find(vowel) != Letters::npos ? toGlyph(vowel) : GLYPH_NONE;
    eGlyph horizontal = kHorizontal.find(vowel) != Letters::npos ? toGlyph(vowel) : GLYPH_NONE;
    // A compound is in neither set, so both parts are still none here: ㅘ is split into ㅏ and ㅗ.
    for (Letters compound : kCompounds)
        if (compound[2] == vowel) {
            vertical = toGlyph(compound[0]);
            horizontal = toGlyph(compound[1]);
        }
    int ending = syllable % endings;
    // The four places are listed even when empty, with GLYPH_NONE for a missing part.
    return {{INITIAL_CONSONANT, toGlyph(kInitials[size_t(syllable / endings / vowels)])},
            {VERTICAL_VOWEL, vertical},
            {HORIZONTAL_VOWEL, horizontal},
            {FINAL_CONSONANT, ending ? toGlyph(kFinals[size_t(ending) - 1]) : GLYPH_NONE}};
}

} // namespace HalvoGameCommon::HInput
