#include "games/counting/number_line_up/number_line_up_problems.h"

#include <gmock/gmock.h>

#include "tests/gamekit/game_files.h"

namespace HalvoGameCommon::NumberLineUp
{

using NumberLineUpProblems = GameFiles;

TEST_F(NumberLineUpProblems, ANoughtMayLead)
{
    packSheet("1\t1\t3\tsmallest\t\t7, 0, 3\n2\t1\t3\tlargest\t\t7,0,3\n");
    EXPECT_EQ(drawProblems(1).at(0).answer, 37);
    EXPECT_EQ(drawProblems(2).at(0).answer, 730);
}

TEST_F(NumberLineUpProblems, NoDigitsComeTwiceAndTheModeStays)
{
    packSheet("1\t1\t\tlargest\t0,1,2,3,4,5,6\n1\t2\t\t\t0,1,2,3,4,5,6\n1\t3\t\t\t0,1,2,3,4,5,6\n");
    std::vector<int> answers;
    for (const Problem& problem : drawProblems(1)) answers.push_back(problem.answer);
    EXPECT_THAT(answers, testing::UnorderedElementsAre(87, 97, 98));
}

TEST(NumberLineUpLevels, NoNumberBeginsWithANought)
{
    HalvoGameCommon::ParamManager::getInstance()->sheetPath = "games/numberlineup/levels.tsv";
    for (int draw = 0; draw < 100; ++draw)
        for (const Problem& problem : drawProblems(1 + draw % 7))
            EXPECT_EQ(std::to_string(problem.answer).size(), problem.digits.size());
}

} // namespace HalvoGameCommon::NumberLineUp
