#include "rewards/mission_collection_cc.h"

#include "rewards/mission_sheet.h"
#include "tables/monster_collection_cc.h"
#include "tests/app/all_games.h"

class MissionTest : public GameCatalogue
{
protected:
    static void SetUpTestSuite() { MonsterCollectionCC::sharedCollection(); } // reads the app's table, not a test's
    MissionTest()
    {
        packGames();
        addAllGames();
    }
    void read(const std::string& rows, int language = english)
    {
        pack("data/_mission.csv", "id,theme,colours,,,map,game,level\n" + rows);
        open(language);
        missions->loadMissionCollectionFromCSV();
    }

    MissionCollectionCC* missions = MissionCollectionCC::sharedCollection();
};

TEST_F(MissionTest, FollowOneAnother)
{
    read("1,,0,,,x,counting,1\n1,,0,,,x,tallies,2\n#9,,,,,,counting,1\n2,,1,,,x,cookies,1\n7,,4,,,x,cookies,2\n");
    ASSERT_EQ(missions->getMissions().size(), 3u);
    const auto* first = missions->findMissionDescription("1");
    ASSERT_TRUE(first);
    EXPECT_EQ(first->stageCount, 2);
    EXPECT_EQ(first->nextMissionId, "2");
    EXPECT_EQ(first->getTitle(), "[mission]title1");
    EXPECT_EQ(first->colour, Color(102, 233, 255));
    const auto* second = missions->findMissionDescription("2");
    EXPECT_EQ(second->getTitle(), "mission_2");
    EXPECT_EQ(second->colour, Color(243, 255, 82)) << "the second of the pair, at an odd place";
    EXPECT_EQ(missions->findMissionDescription("7")->nextMissionId, "7");
    EXPECT_FALSE(missions->findMissionDescription("9"));
}

TEST_F(MissionTest, ArentOfferedWithoutTheirGames)
{
    read("1,,0,,,x,counting,1\n2,,0,,,x,counting,1\n2,,0,,,x,keep_the_change,1\n3,,0,,,x,no_game,1\n", french);
    EXPECT_TRUE(missions->findMissionDescription("1"));
    EXPECT_FALSE(missions->findMissionDescription("2"));
    EXPECT_FALSE(missions->findMissionDescription("3"));
}

TEST_F(MissionTest, EachNumberOfStagesHasItsMap)
{
    const std::map<int, std::string> maps = {{3, ""},
                                             {4, "mission_map_4_sea"},
                                             {5, "mission_map_tutorial"},
                                             {6, "mission_map_6_sea"},
                                             {7, "mission_map_7"},
                                             {8, "mission_map_8_sea"},
                                             {9, "mission_map_9_sea"},
                                             {10, ""}};
    std::string rows;
    for (const auto& [stages, name] : maps)
        for (int stage = 0; stage < stages; ++stage) rows += std::to_string(stages) + ",,0,,,sea,counting,1\n";
    read(rows);
    for (const auto& [stages, name] : maps) {
        MissionSheet sheet;
        sheet.loadMissionInfoFromCSV(std::to_string(stages));
        EXPECT_EQ(sheet.stageCount, stages);
        EXPECT_EQ(sheet.mapImagePath, "missions/MapFiles/" + name + ".png");
        EXPECT_EQ(sheet.coordsPath, "missions/MapFiles/" + name + "_coords.csv");
    }
}

TEST_F(MissionTest, StagesAreGamesAndMonsters)
{
    read("2,,0,,,sea,word_windows,1\n2,,0,,,sea,no_monster,-1\n", french);
    pack("way.csv", "10,20\n30\n40,50\n");
    MissionSheet sheet;
    EXPECT_EQ(sheet.getMapPosAtIndex(1), Vec2());
    sheet.loadMissionInfoFromCSV("2");
    ASSERT_EQ(sheet.stages.size(), 2u);
    EXPECT_EQ(sheet.stages[0].gameInfo->gameKey, "basic_counting") << "in place of the word problems";
    EXPECT_EQ(sheet.stages[1].gameInfo->gameKey, "counting") << "in place of the quiz";
    EXPECT_EQ(sheet.stages[1].key, "no_monster");

    sheet.laodMapCoordsFromCSV("way.csv");
    EXPECT_EQ(sheet.getMapPosAtIndex(-3), Vec2(10, 20));
    EXPECT_EQ(sheet.getMapPosAtIndex(9), Vec2(40, 50));
}
