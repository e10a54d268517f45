#include "games/arithmetic/froggy_hop/frog_problems.h"

#include <gmock/gmock.h>

#include "tests/gamekit/game_files.h"

using namespace HalvoGameCommon::DizaviDez;
using namespace testing;

using FrogProblemsTest = GameFiles;

TEST_F(FrogProblemsTest, WrongAnswersAreNearMissesAboveNought)
{
    EXPECT_THAT(getOption(3, 4), UnorderedElementsAre(4, 6, 8, 9, 10, 11, 13, 14, 15, 16, 18, 20));
    EXPECT_THAT(getOption(1, 1), UnorderedElementsAre(2, 3));
    EXPECT_THAT((ProblemStruct{3, 4, 12, getOption(3, 4)}.drawChoices()), AllOf(SizeIs(5), Contains(12).Times(1)));
}

TEST_F(FrogProblemsTest, ProductsDontRepeatAndOtherRowsAreLeftOut)
{
    packSheet("1\t1\t3 x 4,5\n1\t2\t3 x 4,5\n1\t3\t3+4\n1\t4\t\n1\t5\t3x\n");
    EXPECT_THAT(loadProblems(1),
                UnorderedElementsAre(Field(&ProblemStruct::answer, 12), Field(&ProblemStruct::answer, 15)));
}
