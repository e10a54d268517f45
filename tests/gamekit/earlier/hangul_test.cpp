/*
 * Checks how Hangul letters are joined into syllables, split again, merged in one place and turned
 * into names. A syllable has four parts in a fixed order: initial, vertical vowel, horizontal
 * vowel and final. makeHintListFromUnicode returns them in the order that makeUnicodeString takes
 * them, so the round trip can pass them straight on.
 */
#include "gamekit/earlier/hangul.h"

#include <gmock/gmock.h>

#include "engine/base/utf8.h"

using namespace HalvoGameCommon::HInput;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::Pair;

static eGlyph of(const char* letter)
{
    return string2GlyphEnum(letter);
}

TEST(Hangul, MakesSyllablesAndTakesThemApart)
{
    EXPECT_EQ(makeUnicodeString(HIEUT, A, GLYPH_NONE, NIEUN), "한");
    EXPECT_EQ(makeUnicodeString(GIYEOK, I, O, GLYPH_NONE), "괴");
    EXPECT_EQ(makeUnicodeString(GIYEOK, A, U, GLYPH_NONE), "가"); // they don't go together
    // KS can't open a syllable and is cut to its first half, and SSANGDIGEUT can't close one and
    // is dropped.
    EXPECT_EQ(makeUnicodeString(KS, A, GLYPH_NONE, SSANGDIGEUT), "가");
    EXPECT_EQ(makeUnicodeString(GLYPH_NONE, A, O, NIEUN), "");
    // An initial and at least one vowel are required; without them the result is empty.
    EXPECT_EQ(makeUnicodeString(GIYEOK, GLYPH_NONE, GLYPH_NONE, NIEUN), "");

    // Mistakes are counted over the whole syllable block, so a failure prints one number instead
    // of thousands of lines.
    int wrong = 0;
    for (int code = 0xAC00; code <= 0xD7A3; ++code) {
        auto parts = makeHintListFromUnicode(code);
        wrong += makeUnicodeString(parts[0].second, parts[1].second, parts[2].second, parts[3].second) !=
                 engine::toUtf8(char32_t(code));
    }
    EXPECT_EQ(wrong, 0);
    EXPECT_THAT(makeHintListFromUnicode(0xD7A3),
                ElementsAre(Pair(INITIAL_CONSONANT, HIEUT), Pair(VERTICAL_VOWEL, I), Pair(HORIZONTAL_VOWEL, GLYPH_NONE),
                            Pair(FINAL_CONSONANT, HIEUT)));
    // 0xD7A3 is the last syllable, so the next code already gives an empty list.
    EXPECT_THAT(makeHintListFromUnicode(0xD7A4), IsEmpty());
    EXPECT_THAT(makeHintListFromUnicode('a'), IsEmpty());
}

TEST(Hangul, PutsTwoLettersIntoOne)
{
    const struct {
        eGlyphPosition position;
        const char *first, *second, *both;
    } cases[] = {
        {INITIAL_CONSONANT, "ㄱ", "ㄱ", "ㄲ"}, {INITIAL_CONSONANT, "ㄲ", "ㄱ", "ㄱ"},
        {VERTICAL_VOWEL, "ㅣ", "ㅏ", "ㅐ"},    {VERTICAL_VOWEL, "ㅏ", "ㅣ", "ㅐ"},
        {FINAL_CONSONANT, "ㄹ", "ㅅ", "ㄽ"},   {FINAL_CONSONANT, "ㅅ", "ㄹ", "ㄹ"},
    };
    // The second letter joins the first where the position allows the pair and replaces it
    // otherwise: ㄹ and ㅅ give ㄽ, but ㅅ and ㄹ give ㄹ.
    for (auto& [position, first, second, both] : cases)
        EXPECT_EQ(glyphEnum2hanstring(getChangedGlyph(position, of(first), of(second))), both);
    // The vertical vowel has to come first.
    EXPECT_TRUE(canVowelCombine(A, O));
    EXPECT_FALSE(canVowelCombine(O, A));
}

TEST(Hangul, KnowsItsLetters)
{
    EXPECT_EQ(glyphEnum2string(of("ㄱ")), "giyeok");
    EXPECT_EQ(glyphEnum2string(of("ㅣ")), "i");
    EXPECT_EQ(of("giyeok"), GLYPH_NONE);
    EXPECT_EQ(glyphEnum2string(eGlyph(52)), "");
    EXPECT_TRUE(canGlyphPlaceOn(KS, FINAL_CONSONANT));
    EXPECT_FALSE(canGlyphPlaceOn(KS, INITIAL_CONSONANT));
    // The index is 1 for a horizontal vowel alone, 2 for both and 3 for a vertical one alone.
    EXPECT_EQ(getVowelPositionTypeIdx(GLYPH_NONE, O), 1);
    EXPECT_EQ(getVowelPositionTypeIdx(AE, O), 2);
    EXPECT_EQ(getVowelPositionTypeIdx(A, GLYPH_NONE), 3);
}
