#include "gamekit/problems/problem_sheet.h"

#include <gmock/gmock.h>
#include <limits>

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
    EXPECT_THAT(drawOften(""), ElementsAre(std::numeric_limits<int>::min()));
    EXPECT_THAT(drawOften(","), ElementsAre(std::numeric_limits<int>::min()));
    EXPECT_TRUE(isDrawn("1~3") && isDrawn("1,3") && !isDrawn("13"));
}
