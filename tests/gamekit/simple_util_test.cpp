/*
 * Pins down the small text helpers of the kit, mostly by tables of odd inputs and the results that
 * callers get for them.
 */
#include "gamekit/simple_util.h"

#include <gtest/gtest.h>

using Row = std::vector<std::string>;
using Table = std::vector<Row>;

TEST(SimpleUtil, CsvRows)
{
    // An empty line gives an empty row, but neither the last line break nor a comma at the end of
    // a line adds anything.
    EXPECT_EQ(SimpleUtil::readCSV("1,2\n\n3,\n"), (Table{{"1", "2"}, {}, {"3"}}));
    Row rows[] = {{"a", "b,c"}, {"say \"hi\"", "", "x"}, {"\"", ",\","}};
    for (const Row& row : rows) EXPECT_EQ(SimpleUtil::splitCSV(SimpleUtil::combineCSV(row)), row);
    // Each cell ends with a comma, the last one too, which fits the way splitCSV reads it. Only
    // cells that need it are quoted.
    EXPECT_EQ(SimpleUtil::combineCSV({"a", "b,c"}), "a,\"b,c\",");
}

TEST(SimpleUtil, LinesWithoutComments)
{
    // All three kinds of line break work, empty lines go, and leading spaces stay.
    EXPECT_EQ(SimpleUtil::readLine("a\r\n#b\n\n c\rd"), (Row{"a", " c", "d"}));
}

TEST(SimpleUtil, Paths)
{
    // A step up from the top is ignored, and the result has no slash at either end.
    std::pair<const char*, const char*> cases[] = {
        {"/a/b/../c/./d/", "a/c/d"}, {"../x", "x"}, {"///", ""}, {"a/../../b", "b"}};
    for (auto [path, resolved] : cases) EXPECT_EQ(SimpleUtil::resolvePath(path), resolved) << path;
}

TEST(SimpleUtil, NumbersWithAUnit)
{
    // A short unit such as kg or m is passed over, but 1.5abc and the unfinished exponent 2e give
    // 0.
    std::pair<const char*, float> cases[] = {{"2.5kg", 2.5f}, {" 2.5 m", 2.5f}, {"-1e2", -100}, {"1.5abc", 0},
                                             {"2e", 0},       {"kg", 0},        {"", 0}};
    for (auto [text, number] : cases) EXPECT_EQ(SimpleUtil::stof(text), number) << text;
}

TEST(SimpleUtil, Comparisons)
{
    EXPECT_TRUE(SimpleUtil::iCompare("TRUE", "True"));
    EXPECT_FALSE(SimpleUtil::iCompare("TRUE", "TRUES"));
    // Goes by a space or tab at either end: an inner space doesn't count, and an empty text is not
    // blank.
    std::pair<const char*, bool> blanks[] = {{" a", true}, {"a\t", true}, {"a b", false}, {"", false}};
    for (auto [text, blank] : blanks) EXPECT_EQ(SimpleUtil::isBlank(text), blank) << text;
}
