/*
 * Checks which levels named in the daily and mission tables go beyond the catalogue.
 */
#include "menus/earlier/catalogue_check.h"

#include "app/game_manager_cc.h"
#include "tests/menus/running_app.h"

using CatalogueCheckTest = RunningApp;

TEST_F(CatalogueCheckTest, NamesLevelsBeyondTheCatalogue)
{
    std::string key = GameManagerCC::shared()->getGameInfo("Counting")->gameKey;
    // The bands 1, 2 and 3 make 6 levels, so Counting 6 passes and 7 doesn't. A game may be given
    // by its key, and repeated finds stay in the list.
    std::string daily = "courseNo,,,,,game,level\n1,,,,,Counting,6\n\n1,,,,," + key + ",7\n1,,,,,Juggling,1\n";
    std::string missions = "id,,,,,,game,level\n1,,,,,,Treasure,-1\n1,,,,,,Counting,7\n";
    EXPECT_THAT(findMissingLevels("Counting\t1, 2,3\n", daily, missions),
                testing::ElementsAre("Counting_7", "Juggling_1", "Counting_7"));
}
