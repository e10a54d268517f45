#include "games/counting/number_train/number_train_problems.h"

#include <gmock/gmock.h>

#include "tests/gamekit/game_files.h"

namespace HalvoGameCommon::NumberTrain
{

using testing::ElementsAre;
using NumberTrainProblems = GameFiles;

TEST_F(NumberTrainProblems, AnswersFollowTheOrderAndAReferenceKeepsThePieces)
{
    packSheet("1\tnumber\t\t\tascending\t3~11\t2\n1\t\t\t1\tlargest&smallest\n1\t\t\t\tdescending\t1~5\trandom\n"
              "1\t\t\t\tascending\t1~29\t5\tTRUE\n1\t\t\t\tsmallest\t1~29\t5\n");
    auto problems = drawProblems(1);
    ASSERT_EQ(problems.size(), 5u);
    EXPECT_THAT(problems[0].answers, ElementsAre(3, 5, 7, 9, 11));
    EXPECT_THAT(problems[1].answers, ElementsAre(11, 3));
    EXPECT_EQ(problems[1].numbers, problems[0].numbers);
    EXPECT_THAT(problems[2].answers, ElementsAre(5, 4, 3, 2, 1));
    EXPECT_THAT(problems[3].answers, ElementsAre(5, 10, 15, 20, 25));
    EXPECT_THAT(problems[4].answers, ElementsAre(5)) << "still only multiples";
}

TEST_F(NumberTrainProblems, ShapesDifferInSizeAlone)
{
    packSheet("1\tshape\t\t\tdescending\t4\n");
    EXPECT_THAT(drawProblems(1).at(0).answers, ElementsAre(40100, 40070, 40040));
}

TEST_F(NumberTrainProblems, RowsThatCanNotBePlayedAreLeftOut)
{
    packSheet("1\tnumber\t\t\tlargest\t1~4\trandom\n1\t\t\t\tlargest\t1~9\t0\n1\t\t\t\tsideways\t1~"
              "9\t1\n1\t\t\t7\tlargest\n");
    EXPECT_THAT(drawProblems(1), testing::IsEmpty());
}

TEST(NumberTrainLevels, NeverHaveTheSameAnswerTwiceRunning)
{
    ParamManager::getInstance()->sheetPath = "games/numbertrain/levels.tsv";
    for (int draw = 0; draw < 400; ++draw) {
        std::vector<Problem> problems = drawProblems(1 + draw % 10);
        EXPECT_GE(problems.size(), 3u);
        EXPECT_EQ(std::ranges::adjacent_find(problems, {}, &Problem::answers), problems.end())
            << "level " << 1 + draw % 10;
    }
}

} // namespace HalvoGameCommon::NumberTrain
