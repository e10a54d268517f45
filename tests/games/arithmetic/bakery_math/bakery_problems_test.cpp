#include "games/arithmetic/bakery_math/bakery_problems.h"

#include <gmock/gmock.h>

#include "tests/gamekit/game_files.h"

using namespace HalvoGameCommon::DaduviRiri;
using namespace testing;

using BakeryProblemsTest = GameFiles;

TEST_F(BakeryProblemsTest, AnOrderComesAgainTurnedRoundOrWithOtherFactors)
{
    packSheet("1\t\t3x4\n1\t\t\t\tprevious_question_reverse\n1\t\t\t\tprevious_question_no_reverse\n");
    for (int game = 0; game < 20; ++game) {
        auto problems = loadProblems(1);
        ASSERT_THAT(problems, AllOf(SizeIs(3), Each(Field(&ProblemStruct::answer, 12))));
        EXPECT_THAT(problems[1].left, FieldsAre(4, 4));
        EXPECT_THAT(problems[2].left, AnyOf(FieldsAre(2, 2), FieldsAre(3, 3), FieldsAre(6, 6)));
    }
}

TEST_F(BakeryProblemsTest, OnlyNewOrdersThatTheWheelsCanFillAreGiven)
{
    packSheet("1\t1\t\t\tprevious_question_reverse\n1\t2\t\t11\n1\t3\t0x4\n1\t4\t\n1\t5\t5x5\t\tright_max=4\n"
              "1\t6\t2x2\t12\n1\t7\t\t12,13,14\tleft_max=30\n");
    auto problems = loadProblems(1);
    ASSERT_THAT(problems, ElementsAre(Field(&ProblemStruct::answer, 12), Field(&ProblemStruct::answer, 14)));
    EXPECT_EQ(problems[1].left.maxNumber, 9);
}
