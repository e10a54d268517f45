#include "games/boards/train_time/time_problems.h"

#include <gmock/gmock.h>

#include "tests/gamekit/game_files.h"

using namespace HalvoGameCommon::TrainTime;
using namespace testing;

class TimeProblemsTest : public GameFiles
{
protected:
    // Cells: level, problem, cards to place, cards offered, which wrong ones, hour, minute
    std::vector<int> draw(std::string rows, int TimeProblem::*what)
    {
        std::ranges::replace(rows, '|', '\t');
        packSheet(rows);
        std::vector<int> values;
        for (const TimeProblem& time : drawLevel(1).problems) values.push_back(time.*what);
        return values;
    }
};

TEST_F(TimeProblemsTest, FiveTrainsComeAndNoDrawnTimeTwice)
{
    std::string rows;
    for (char problem : std::string("123456")) rows += std::string("1|") + problem + "|2|4|hour|1~5|30\n";
    EXPECT_THAT(draw(rows, &TimeProblem::hour), UnorderedElementsAre(1, 2, 3, 4, 5));
    EXPECT_THAT(draw("1|1|2|||3|0\n1|2||||3|0\n1|3||||13|0\n1|4||||4\n", &TimeProblem::hour), ElementsAre(3, 3));
}

TEST_F(TimeProblemsTest, ThereAreAlwaysEnoughSlotsForTheTime)
{
    auto slots = &TimeProblem::slotCount;
    EXPECT_THAT(draw("1|1|3or4|5||9|5\n1|2||||10|5\n", slots), ElementsAre(3, 4));
    EXPECT_THAT(draw("1|1|1|3||9|0\n1|2||||9|30\n", slots), ElementsAre(1, 2));
    EXPECT_THAT(draw("1|1|2|10||9|30\n1|2||||12|0\n", slots), ElementsAre(3, 4));
}

TEST(TimeDeck, HoldsTheTimeAndWrongCardsOfItsKind)
{
    auto otherHour = AllOf(Ge(1), Le(11), Ne(3));
    auto otherDigit = AllOf(Ge(4), Le(8));
    for (int run = 0; run < 50; ++run) {
        EXPECT_THAT(drawDeck({3, 0, 1}, {{}, 3, "hour"}), UnorderedElementsAre(3, 0, otherHour, otherHour));
        EXPECT_THAT(drawDeck({3, 30, 2}, {{}, 4, "hour&30min"}), UnorderedElementsAre(3, 30, 0, otherHour));
        EXPECT_THAT(drawDeck({3, 15, 2}, {{}, 4, "hour&15min"}), UnorderedElementsAre(3, 15, 30, otherHour));
        EXPECT_THAT(drawDeck({12, 30, 4}, {{}, 6, "0-9"}), UnorderedElementsAre(1, 2, 3, 0, otherDigit, otherDigit));
    }
    EXPECT_THAT(drawDeck({11, 11, 4}, {{}, 10, "hour"}), ElementsAre(0, 1, 2, 3, 4, 5, 6, 7, 8, 9));
}
