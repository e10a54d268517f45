/*
 * Checks how the cells and rows of a problem sheet are read. A cell may hold one value, a list or
 * a range to draw from, and repeated draws reveal the whole choice. Rows are picked by level and
 * then grouped into problems by number.
 */
#include "gamekit/problems/problem_sheet.h"

#include <gmock/gmock.h>
#include <limits>

#include "tests/gamekit/game_files.h"

using namespace HalvoGameCommon;
using testing::ElementsAre;

static std::set<int> drawOften(const std::string& cell)
{
    std::set<int> numbers;
    for (int i = 0; i < 200; ++i) numbers.insert(drawNumber(cell));
    return numbers;
}

TEST(ProblemSheetTest, NumbersOfACell)
{
    EXPECT_THAT(drawOften("7"), ElementsAre(7));
    EXPECT_THAT(drawOften("3, 5,8"), ElementsAre(3, 5, 8));
    EXPECT_THAT(drawOften(" 1 ~ 4 "), ElementsAre(1, 2, 3, 4));
    EXPECT_THAT(drawOften("1~3,7"), ElementsAre(1, 2, 3, 7));
    // A factor applies to a range only: this gives 5, 10 and 15, while 7*2 below stays 7.
    EXPECT_THAT(drawOften("1~3 * 5"), ElementsAre(5, 10, 15));
    EXPECT_THAT(drawOften("2, 4*3"), ElementsAre(2, 4));
    EXPECT_THAT(drawOften("7*2"), ElementsAre(7));
    // Anything after the second number is ignored, and a range without an end is just its start.
    EXPECT_THAT(drawOften("1~2~9"), ElementsAre(1, 2));
    EXPECT_THAT(drawOften("5~"), ElementsAre(5));
    // The smallest int marks a cell that holds no number.
    EXPECT_THAT(drawOften(""), ElementsAre(std::numeric_limits<int>::min()));
    EXPECT_THAT(drawOften(","), ElementsAre(std::numeric_limits<int>::min()));
    EXPECT_TRUE(isDrawn("1~3") && isDrawn("1,3") && !isDrawn("13"));
}

TEST(ProblemSheetTest, WordsOfACell)
{
    std::set<std::string> words;
    // Spaces around a word go, those inside stay, and the empty part after the last comma is never
    // drawn.
    for (int i = 0; i < 100; ++i) words.insert(drawWord("circle, half moon ,"));
    EXPECT_THAT(words, ElementsAre("circle", "half moon"));
    EXPECT_EQ(generateNumber(" ? "), "?");
    // The text is kept as it stands, with its leading zero.
    EXPECT_EQ(generateNumber("07"), "07");
}

using SheetFileTest = GameFiles;

TEST_F(SheetFileTest, RowsInTheirOrderOrByProblem)
{
    pack("own.tsv", "2\t5\ta\n1\t2\tb\n2\t\tc\n2\t1\td\n");
    auto names = [](const std::vector<SheetRow>& rows) {
        std::string all;
        for (auto& row : rows) all += row[2] + row[20];
        return all;
    };
    EXPECT_EQ(names(readLevelRows("own.tsv", 2)), "acd");
    // The last argument says which column holds the level, so the 2 is now looked for in the
    // second one.
    EXPECT_EQ(names(readLevelRows("own.tsv", 2, 1)), "b");
    EXPECT_TRUE(readLevelRows("none.tsv", 2).empty());

    params->debugEnabled = params->worksheetTest = true; // only for the kit's games
    auto problems = readProblems("own.tsv", 2);
    ASSERT_EQ(problems.size(), 2u);
    // Row c has no number and joins a in problem 5; problem 1 comes first though its row is last.
    EXPECT_EQ(names(problems[0].rows) + " " + names(problems[1].rows), "d ac");
    params->sheetPath = "own.tsv";
    // Read by level alone, the sheet obeys the worksheet test and gives one problem for each of
    // the three rows.
    EXPECT_EQ(readProblems(2).size(), 3u);
}
