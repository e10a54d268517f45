#include "games/counting/number_blocks/number_blocks_problems.h"

#include <gmock/gmock.h>

#include <set>

#include "tests/gamekit/game_files.h"

namespace HalvoGameCommon::NumberBlocks
{

using testing::UnorderedElementsAre;
using NumberBlocksProblems = GameFiles;

TEST_F(NumberBlocksProblems, WrongBlocksAreTheSameDigitsInOtherPlaces)
{
    EXPECT_THAT(drawBlocks(305, false), UnorderedElementsAre(300, 5));
    EXPECT_THAT(drawBlocks(52, true), UnorderedElementsAre(50, 2, 20, 5));
    EXPECT_THAT(drawBlocks(305, true), testing::Contains(testing::AnyOf(30, 50)));
    EXPECT_EQ(drawBlocks(352, true).size(), 5u);
}

TEST_F(NumberBlocksProblems, EveryNumberCanBeBuiltFromARowThatFitsTheScreen)
{
    for (int number = 12; number <= 9999; ++number) {
        std::vector<int> blocks = drawBlocks(number, true);
        std::set<int> values(blocks.begin(), blocks.end());
        ASSERT_EQ(values.size(), blocks.size()) << number;
        for (int place = 0; place < countDigits(number); ++place)
            ASSERT_TRUE(getPlaceValue(number, place) == 0 || values.contains(getPlaceValue(number, place))) << number;
        int width = -65;
        for (int block : blocks) width += 140 * countDigits(block) + 65;
        bool isAsked = number % 1000 != 0 && number % 1111 != 0;
        ASSERT_TRUE(!isAsked || width <= 2048) << number << " is " << width << " wide";
    }
}

TEST_F(NumberBlocksProblems, NoNumberComesTwiceNorOneWithoutAnOrder)
{
    packSheet("1\t1\t20~23\n1\t2\t20~23\n1\t3\t40\n");
    auto problems = drawProblems(1);
    ASSERT_EQ(problems.size(), 2u);
    EXPECT_THAT((std::vector{problems[0].number, problems[1].number}), UnorderedElementsAre(21, 23));
}

TEST_F(NumberBlocksProblems, AZeroAddsNoStep)
{
    EXPECT_THAT((std::vector{getDepth(4021, 0), getDepth(4021, 1), getDepth(4021, 2), getDepth(4021, 3)}),
                testing::ElementsAre(2, 3, 3, 4));
}

} // namespace HalvoGameCommon::NumberBlocks
