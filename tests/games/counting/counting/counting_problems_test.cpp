#include "games/counting/counting/counting_problems.h"

#include <gmock/gmock.h>

#include "games/counting/counting/counting_layout.h"
#include "tests/gamekit/game_files.h"

using namespace HalvoGameCommon::Counting;
using testing::ElementsAre;
using testing::UnorderedElementsAre;

class CountingProblemsTest : public GameFiles
{
protected:
    // Cells: level, in frames, arrangement, problem, how many, multiple of, in packs of
    std::vector<int> drawCounts(const std::string& rows)
    {
        packSheet(rows);
        std::vector<int> counts;
        for (const Problem& problem : drawLevel(1).problems) counts.push_back(problem.count);
        return counts;
    }
};

TEST_F(CountingProblemsTest, ComeByTheirNumbersEachWithOneOfItsRows)
{
    EXPECT_THAT(drawCounts("1\t\t\t3\t30\n1\t\t\t1\t10\n2\t\t\t1\t99\n1\t\t\t2\t20\n1\t\t\t\t20\n"),
                ElementsAre(10, 20, 30));
    params->debugEnabled = params->worksheetTest = true;
    EXPECT_THAT(drawCounts("1\t\t\t1\t4\n1\t\t\t1\t5\n"), ElementsAre(4, 5));
}

TEST_F(CountingProblemsTest, NoDrawnNumberComesTwice)
{
    EXPECT_THAT(drawCounts("1\t\t\t1\t1~5\n1\t\t\t2\t1~5\n1\t\t\t3\t1~5\n1\t\t\t4\t1~5\n1\t\t\t5\t1~5\n"),
                UnorderedElementsAre(1, 2, 3, 4, 5));
    EXPECT_THAT(drawCounts("1\t\t\t1\t4\n1\t\t\t2\t4\n"), ElementsAre(4, 4)) << "but what the sheet wants does";
    EXPECT_THAT(drawCounts("1\t\t\t1\t2~20\t5\n1\t\t\t2\t2~20\t5\n1\t\t\t3\t2~20\t5\n1\t\t\t4\t2~20\t5\n"),
                UnorderedElementsAre(5, 10, 15, 20));
}

TEST_F(CountingProblemsTest, EndOnAnySheet)
{
    EXPECT_EQ(drawCounts("1\t\t\t1\t2,3\n1\t\t\t2\t3\n1\t\t\t3\t2, 3\n1\t\t\t4\t2,3\n").size(), 4u);
    EXPECT_THAT(drawCounts("1\t\t\t1\t7\t0\n1\t\t\t2\t\n1\t\t\t3\t5\n"), ElementsAre(7, 5));
    EXPECT_THAT(drawCounts("2\t\t\t1\t7\n"), ElementsAre());
    EXPECT_THAT(drawCounts("1\t\t\t1\t40\t\t20\n1\t\t\t2\t30\t\tx\n1\t\t\t3\t20\t\t10\n"), ElementsAre(20))
        << "packs hold 10";
    EXPECT_THAT(drawCounts("1\t\t\t1\t99999999999\n"), ElementsAre(999));
    params->sheetPath = "none.tsv";
    EXPECT_TRUE(drawLevel(1).problems.empty());
}

TEST_F(CountingProblemsTest, TheSheetSaysHowThingsLie)
{
    packSheet("1\t\tmiddle_left\t1\t30\t\t10\n1\t\tTop_left\t2\t3\n2\t True\ttop_center\t1\t30\t\t10\n");
    Level packs = drawLevel(1), frames = drawLevel(2);
    EXPECT_EQ(packs.arrangement, Arrangement::middleLeft);
    EXPECT_EQ(packs.problems[0].groupSize, 10);
    EXPECT_EQ(packs.problems[1].groupSize, 1);
    EXPECT_EQ(frames.arrangement, Arrangement::inFrames);
    EXPECT_EQ(frames.problems[0].groupSize, 1) << "frames are for single pieces";
}

// The packaged levels ask for nothing that can't be laid out and counted.
TEST(CountingLevelsTest, FitTheTable)
{
    const engine::Rect panel({0, 0}, kPanel);
    HalvoGameCommon::ParamManager::getInstance()->sheetPath = "games/counting/levels.tsv";
    for (int number = 0; number <= 15; ++number)
        for (int round = 0; round < 20; ++round) {
            SCOPED_TRACE("level " + std::to_string(number));
            Level level = drawLevel(number);
            EXPECT_EQ(level.problems.size(), number == 0 ? 3u : 5u);
            for (const Problem& problem : level.problems) {
                EXPECT_TRUE(problem.groupSize >= 10 || problem.count % problem.groupSize == 0) << "packs are full";
                EXPECT_LE(problem.count, level.arrangement == Arrangement::inFrames ? 30 : 999);
                EXPECT_TRUE(problem.groupSize < 100 || problem.count % 100 < 60) << "a row is left for the ones";
                for (const Place& place : arrange(problem, level.arrangement, {190, 210}))
                    EXPECT_TRUE(panel.contains(place.position)) << problem.count << " in " << problem.groupSize;
            }
            auto isAlike = [](const Problem& a, const Problem& b) { return a.count == b.count; };
            EXPECT_EQ(std::ranges::adjacent_find(level.problems, isAlike), level.problems.end());
        }
}
