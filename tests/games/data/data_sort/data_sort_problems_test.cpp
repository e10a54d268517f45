#include "games/data/data_sort/data_sort_problems.h"

#include "tests/gamekit/game_files.h"

using namespace HalvoGameCommon::DataSort;
using DataSortProblemsTest = GameFiles;

TEST_F(DataSortProblemsTest, RepeatedAndBrokenRowsAreLeftOut)
{
    auto row = [](int number, const std::string& thing, const std::string& count = "2",
                  const std::string& right = "a") {
        return "1\t" + std::to_string(number) + "\tT\t5\ta\ti\t" + thing + "\t" + count +
               "\tb\ti\tfig\t3\t\t\t\t\tq\t2\tr\t3\ts\ta/b\t" + right + "\n";
    };
    packSheet(row(1, "plum") + row(2, "plum") + row(2, "lime") + row(3, "plum") + row(4, "date", "6") +
              row(5, "kiwi", "2", "c"));
    for (int run = 0; run < 10; ++run) {
        auto problems = drawProblems(1);
        ASSERT_EQ(problems.size(), 2u);
        EXPECT_EQ(problems[1].graphItems[0].objectImage, "lime");
    }
}
