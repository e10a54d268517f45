#include "games/drills/nine_monsters/quick_problems.h"

#include <gmock/gmock.h>

#include "tests/gamekit/game_files.h"

using namespace HalvoGameCommon::NineMonsters;
using namespace testing;

class QuickProblemsTest : public GameFiles
{
protected:
    // The same cells from the formula on, for each of the problems
    std::vector<std::string> draw(int problems, const std::string& cells, Drill drill, const std::string& repeats = "")
    {
        std::string rows;
        for (int i = 1; i <= problems; ++i) rows += "1\t" + repeats + "\t" + std::to_string(i) + "\t" + cells + "\n";
        packSheet(rows);
        std::vector<std::string> texts;
        for (const Problem& problem : loadProblems(1, drill)) texts.push_back(problem.formula.text());
        return texts;
    }
};

TEST_F(QuickProblemsTest, RepeatOnlyAsTheSheetAllows)
{
    EXPECT_THAT(draw(4, "1~2+1~2=?", Drill::sums), UnorderedElementsAre("1+1", "1+2", "2+1", "2+2"));
    EXPECT_THAT(draw(6, "3x1~3", Drill::tables, " True "),
                UnorderedElementsAre("3x1", "3x1", "3x2", "3x2", "3x3", "3x3"));
}

TEST_F(QuickProblemsTest, WithoutRegroupingNoColumnCarries)
{
    EXPECT_THAT(draw(20, "47+12,58,60\t\t\tFALSE", Drill::sums, "true"), Each("47+12"));
    EXPECT_THAT(draw(2, "47+12,58,60\t\t\t true", Drill::sums), UnorderedElementsAre("47+58", "47+60"));
}

TEST_F(QuickProblemsTest, AnswersAreWholeAndNotNegative)
{
    EXPECT_THAT(draw(2, "0~11/5", Drill::tables), UnorderedElementsAre("5/5", "10/5"));
    EXPECT_THAT(draw(2, "3-1~9\tright_no=1\t0~5", Drill::sums), UnorderedElementsAre("3-2", "3-3"));
    EXPECT_THAT(draw(2, "3-5", Drill::sums), IsEmpty());
    for (const char* slip : {"", "10~15", "three+1", "４+４", "50000+1"})
        EXPECT_THAT(draw(2, slip, Drill::sums), IsEmpty());
}
