#include "daily/daily_collection.h"

#include <gmock/gmock.h>

#include "tests/app/all_games.h"

using testing::ElementsAre;

class DailyCollectionTest : public GameCatalogue
{
protected:
    void read(const std::string& rows, int language = english)
    {
        pack("data/_daily.csv", "courseNo,theme,monster,unit,step,game,level,caught,missed\n" + rows);
        open(language);
        plan->reload();
    }
    // "counting 1/basic_counting 2" for each unit, whatever the steps.
    std::vector<std::string> getUnits(int course)
    {
        std::vector<std::string> units;
        for (const auto& unit : plan->getDailyCourse(course).units) {
            std::string games;
            for (const auto& step : unit.steps)
                for (const auto& item : step.items)
                    games += (games.empty() ? "" : "/") + item.game + " " + std::to_string(item.level);
            units.push_back(games);
        }
        return units;
    }

    DailyCollection* plan = DailyCollection::collection();
};

TEST_F(DailyCollectionTest, ReadsCoursesUnitsAndSteps)
{
    packGames();
    addAllGames();
    read("1,,T.M.0,A.M.0,1,counting,1,x,\n"
         "1,,T.M.0,A.M.0,1,tallies,2, ,x\n"
         "1,,T.M.0,A.M.0,2,,3,,\n" // no game
         "2,,T.M.0,A.M.0,2,cookies,3,,\n"
         "2,,B.M.1,B.M.1,2,patterns,4\n");
    ASSERT_EQ(plan->getDailyCourseV().size(), 2u);
    EXPECT_THAT(getUnits(0), ElementsAre("counting 1/tallies 2/cookies 3"));
    EXPECT_THAT(getUnits(1), ElementsAre("patterns 4"));
    EXPECT_EQ(plan->getDailyUnit(0, 0).steps.size(), 2u);
    EXPECT_EQ(plan->getDailyUnit(0, 0).unitName, "A.M.0");
    EXPECT_EQ(plan->getDailyUnit(1, 0).unitId, "B.M.1");

    DailyItem counting = plan->getDailyItem(-5, 99, 0, -1);
    EXPECT_EQ(counting.game, "counting");
    EXPECT_TRUE(counting.flagA && !counting.flagB);
    DailyItem tallies = plan->getDailyItem(0, 0, 0, 9);
    EXPECT_TRUE(!tallies.flagA && tallies.flagB);
}

TEST_F(DailyCollectionTest, HasOtherGamesWhereThereAreNoWordProblems)
{
    packGames();
    addAllGames();
    read("1,,A.M.1,A.M.1,1,word_windows,3 ,,\n1,,A.M.1,A.M.1,1,keep_the_change,1,,\n", french);
    EXPECT_THAT(getUnits(0), ElementsAre("cookies 6"));
    read("1,,A.M.1,A.M.1,1,counting,1,,,x\n1,,A.M.1,A.M.1,1,word_windows,3,,,x\n", french);
    EXPECT_THAT(getUnits(0), ElementsAre("counting 1"));
    read("1,,A.M.1,A.M.1,1,word_windows,3,,,x\n");
    EXPECT_THAT(getUnits(0), ElementsAre("word_windows 3"));
}

TEST_F(DailyCollectionTest, AnEmptySheetGivesEmptyParts)
{
    packGames();
    read("");
    EXPECT_THAT(getUnits(3), ElementsAre());
    EXPECT_EQ(plan->getDailyItem(1, 1, 1, 1).game, "");
}
