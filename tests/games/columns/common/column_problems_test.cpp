#include "games/columns/common/column_problems.h"

#include <gmock/gmock.h>

#include "tests/gamekit/game_files.h"

using namespace HalvoGameCommon::StackedOperation;
using namespace testing;

class ColumnProblemsTest : public GameFiles
{
protected:
    static std::vector<int> getResults(const std::vector<ColumnProblem>& problems)
    {
        std::vector<int> results;
        for (const ColumnProblem& problem : problems) results.push_back(problem.result);
        return results;
    }
};

TEST_F(ColumnProblemsTest, ColumnSumsWithAndWithoutCarries)
{
    EXPECT_THAT(getColumnSums({158, 267}, Carries::leftOut), ElementsAre(15, 11, 3));
    EXPECT_THAT(getColumnSums({158, 267}, Carries::added), ElementsAre(15, 12, 4));
    EXPECT_THAT(getColumnSums({5, 98}, Carries::added), ElementsAre(13, 10));
}

TEST_F(ColumnProblemsTest, SumsCarryJustWhereTheSheetSays)
{
    packSheet("1\t1\t47\t12,15,62,68\n1\t2\t47\t12,15,62,68\t\tTRUE\n1\t3\t47\t12,15,62,68\t\tyes\ttrue\n"
              "1\t4\t47\t12,15,62,68\t\ttrue\ttrue\n1\t5\t20\t30,31\n1\t6\t12\t47\n1\t7\t1000\t1\n1\t8\t\t1\n");
    EXPECT_THAT(getResults(loadAdditions(1)), ElementsAre(59, 62, 109, 115, 51));
}

TEST_F(ColumnProblemsTest, DifferencesBorrowForTheOnesAlone)
{
    packSheet("1\t1\t352\t121,122,127,167,457\n1\t2\t305\t7\n1\t3\t12\t27\n1\t4\t52\t17~19\t34\n");
    EXPECT_THAT(getResults(loadSubtractions(1, 3)), ElementsAre(225, 34));
    EXPECT_THAT(getResults(loadSubtractions(1, 2)), ElementsAre(34));
}
