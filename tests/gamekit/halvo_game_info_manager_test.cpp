#include "gamekit/halvo_game_info_manager.h"

#include "gamekit/halvo_game_scene.h"
#include "tests/gamekit/game_files.h"

using namespace HalvoGameCommon;

class GameListTest : public GameFiles
{
};

TEST_F(GameListTest, VariantsOfTheGamesThatThereAre)
{
    HalvoGameInfoManager games;
    games.add<HalvoGameScene>("FerrisWheel");
    auto* ferrisWheel = games.findGameInfo("ferriswheel");
    games.add<HalvoGameScene>("FERRISWHEEL");
    EXPECT_EQ(games.findGameInfo("FerrisWheel"), ferrisWheel);
    EXPECT_EQ(ferrisWheel->getSceneName(), "FerrisWheelScene");

    pack("data/halvogamelist.tsv", "# game\n"
                                   "Wheel\tDavaDade\t\tFerrisWheel\t\tsheet.tsv\tset.tsv\t\t\tfont.ttf\textra\n"
                                   "WHEEL\tdavadade\t\tFerrisWheel\t\tlater.tsv\t\t\t\n"
                                   "Later\tDavaDade\t\tLater\t\ts\ts\t\t\n"
                                   "short\tDavaDade\n");
    games.loadGameVariants();
    auto* wheel = games.findGameVariantInfo("wheel", "DAVADADE");
    ASSERT_TRUE(wheel);
    EXPECT_EQ(wheel->gameInfo, ferrisWheel);
    EXPECT_EQ(wheel->dataSheetPath, "sheet.tsv");
    EXPECT_EQ(wheel->settingsPath, "set.tsv");
    EXPECT_EQ(wheel->fontFile, "font.ttf");
    auto* later = games.findGameVariantInfo("Later", "DavaDade");
    ASSERT_TRUE(later);
    EXPECT_FALSE(later->gameInfo);
    EXPECT_EQ(later->fontFile, "");
    EXPECT_FALSE(games.findGameVariantInfo("short", "DavaDade"));
    EXPECT_FALSE(games.findGameVariantInfo("wheel", "Other"));
}

TEST_F(GameListTest, LevelsOfTheSheet)
{
    HalvoGameInfoManager games;
    games.add<HalvoGameScene>("Any");
    packSheet("3\ta\n1\n#2\n3\tb\n \tc\n2\n");
    EXPECT_EQ(games.findGameInfo("any")->enumerateLevelIDs(), (std::vector<std::string>{"3", "1", "2"}));
}
