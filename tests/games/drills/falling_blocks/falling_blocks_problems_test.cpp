#include "games/drills/falling_blocks/falling_blocks_problems.h"

#include <gmock/gmock.h>

#include "tests/gamekit/game_files.h"

using namespace HalvoGameCommon::FallingBlocks;
using namespace testing;

using FallingBlocksProblemsTest = GameFiles;

TEST_F(FallingBlocksProblemsTest, NoneComesTwiceInARowOrThriceInAHalf)
{
    std::string rows = "1\t\t2-5\n1\t\t2x2\n1\t\t\n";
    for (int i = 0; i < 13; ++i) rows += "1\t\t5-1~9\t1~4\n";
    packSheet(rows);
    for (int game = 0; game < 20; ++game) {
        auto problems = loadProblems(1);
        ASSERT_THAT(problems, AllOf(SizeIs(12), Each(Field(&FallingBlocksProblem::answer, AnyOf(1, 2, 3, 4)))));
        std::map<std::pair<size_t, int>, int> uses;
        for (size_t i = 0; i < problems.size(); ++i) {
            EXPECT_LE(++uses[std::pair(i / 6, problems[i].rhs)], 2);
            EXPECT_TRUE(i == 0 || problems[i].rhs != problems[i - 1].rhs);
        }
    }
}

TEST_F(FallingBlocksProblemsTest, TheFirstStrayBlankOfTheSheetIsTold)
{
    packSheet("# a comment \n1\t1\t1 + 2\t\n\t \t \n1\t2\t 3+4\t7 \n");
    EXPECT_EQ(findBlankInSheet(), "#question row:3,  3+4\nBlank error");
}
