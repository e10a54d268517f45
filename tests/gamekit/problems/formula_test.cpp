/*
 * Covers formulas from their text in a sheet to their value. Parsing draws numbers from ranges and
 * lists, with options that leave some out, while splitting just cuts the text into tokens. The
 * tokens are then worked out, tested against conditions or checked for carries and borrows.
 */
#include "gamekit/problems/formula.h"

#include <gmock/gmock.h>
#include <set>

using namespace HalvoGameCommon;
using testing::ElementsAre;

// With so few possible texts, 200 draws make it practically certain that each turns up.
static std::set<std::string> drawOften(const std::function<Formula()>& draw)
{
    std::set<std::string> texts;
    for (int i = 0; i < 200; ++i) texts.insert(draw().text());
    return texts;
}

TEST(FormulaTest, DrawsItsTerms)
{
    EXPECT_THAT(drawOften([] { return parseFormula("1~2 + 5,7 = ?"); }), ElementsAre("1+5", "1+7", "2+5", "2+7"));
    // Here the options name what is left out: 1 and 3 to 9 on the left leave 2, and 0 on the right
    // leaves 1.
    EXPECT_THAT(drawOften([] { return parseFormula("1~4*0~1", getOptionMap("left_no=1,3~9 / right_no = 0/")); }),
                ElementsAre("2x1"));
    // The whole formula keeps its part after the equals sign, and right_no=2 leaves only the 3
    // there.
    EXPECT_THAT(drawOften([] { return parseWholeFormula("1~2+?=2~3", getOptionMap("right_no=2")); }),
                ElementsAre("1+?=3", "2+?=3"));
    EXPECT_THAT(parseFormula("6 ÷ 2=?").tokens, ElementsAre("6", "/", "2"));
    // Parsing keeps three tokens, so the +5 is dropped.
    EXPECT_THAT(parseFormula("10=?+5").tokens, ElementsAre("10", "=", "?"));
    // Splitting leaves the range undrawn but still turns the sign into a plain x.
    EXPECT_THAT(splitFormula("1~9×3").tokens, ElementsAre("1~9", "x", "3"));
    EXPECT_EQ(parseFormula("5+1", {{"left_no", "5"}}).text(), "5+1") << "ends when all is left out";
}

TEST(FormulaTest, Values)
{
    // Terms are worked out from left to right, so 2+3x4 is 5x4 = 20.
    const struct {
        const char* formula;
        // Empty where there is no value: a division with a remainder or by zero, a missing term, a
        // leading minus, or a result too large for an int such as 99999x99999.
        std::optional<int> value;
        // Stands in for the question mark, and an empty text counts as 0 in ?+4. In an equation it
        // is also the result, but only if both sides agree: 3+7 = 10 gives 7, while 6 gives
        // nothing.
        const char* unknown = "";
        Division division = Division::exact;
    } cases[] = {
        {"9-12", -3},
        {"2+3x4", 20},
        {"7", 7},
        {"?+4", 4},
        {"6/3", 2},
        {"0/5", 0},
        {"7/2", {}},
        {"7/0", {}},
        {"7/2", 3, "", Division::truncated},
        {"0/5", {}, "", Division::exactAndNotZero},
        {"3+?=10", 7, "7"},
        {"3+?=10", {}, "6"},
        {"10=?+4", 6, "6"},
        {"10=?+4", {}, "10"},
        {"2x3=6", 6},
        {"", {}},
        {"3+", {}},
        {"-3+5", {}},
        {"99999x99999", {}},
    };
    for (auto& each : cases)
        EXPECT_EQ(executeFormula(splitFormula(each.formula), each.unknown, each.division), each.value) << each.formula;
}

TEST(FormulaTest, Conditions)
{
    // Both ends of a range belong to it and an empty condition accepts every number. A range
    // without an end accepts nothing, yet the rest of its list still counts.
    const std::tuple<int, const char*, bool> cases[] = {
        {7, "", true},         {7, "7", true},       {5, "5~9", true}, {9, "5~9", true},  {4, "5~9", false},
        {10, "1~3, 10", true}, {4, "1~3,10", false}, {7, "5~", false}, {7, "5~,7", true},
    };
    for (auto [value, condition, accepted] : cases) EXPECT_EQ(validateAnswer(value, condition), accepted) << condition;
    EXPECT_FALSE(isExcluded(7, ""));
    // Empty parts are skipped, a part without a separator gets an empty value, and the later min
    // replaces the first.
    EXPECT_EQ(getOptionMap("min_1, flag,,min_2", ',', '_'), (SheetOptions{{"flag", ""}, {"min", "2"}}));
}

TEST(FormulaTest, CarriesAndBorrows)
{
    // The columns are the ones, the tens and the count over all places. In 45+55 the ones make 10
    // and carry, then 4+5+1 carries again; 999+1 has a third carry in the hundreds that neither
    // flag shows.
    const std::tuple<const char*, bool, bool, int> cases[] = {
        {"23+45", false, false, 0}, {"45+38", true, false, 1}, {"50+60", false, true, 1},  {"45+55", true, true, 2},
        {"68-25", false, false, 0}, {"62-25", true, false, 1}, {"120-30", false, true, 1}, {"100-1", true, true, 2},
        {"999+1", true, true, 3},   {"8x9", false, false, 0},
    };
    for (auto [text, ones, tens, count] : cases) {
        Formula formula = splitFormula(text);
        EXPECT_EQ(std::tuple(regroups(formula, kOnes), regroups(formula, kTens), countRegroupings(formula)),
                  std::tuple(ones, tens, count))
            << text;
    }
}
