#include "games/drills/nine_monsters/nine_monsters_scene.h"

#include "games/drills/nine_monsters/problem_row.h"
#include "tests/gamekit/game_on_sheet.h"

using namespace HalvoGameCommon::NineMonsters;

struct QuickGameTest : GameOnSheet<NineMonstersScene> {
    std::string getPage() const
    {
        std::string page;
        for (ProblemRow* row : Finger::findAll<ProblemRow>(game)) page += row->getText();
        return page;
    }
};

TEST_F(QuickGameTest, AMissShowsTheAnswerForAMoment)
{
    start("QuickDiv", "1\t\t1\t12/4=?\n");
    answer("4");
    EXPECT_EQ(game->getRow()->getText(), "12÷4=3");
    driver->wait(1);
    EXPECT_EQ(game->getRow()->getText(), "12÷4=?");
}

TEST_F(QuickGameTest, AMissCanBeCorrectedAtOnce)
{
    start("QuickAdd", "1\t\t1\t8+2=?\n");
    answer("11");
    driver->wait(0.1f);
    answer("10");
    driver->wait(1);
    EXPECT_EQ(misses(), 1);
    EXPECT_EQ(getPage(), "8+2=10");
}

TEST_F(QuickGameTest, TheLastPageMayBeShort)
{
    std::string rows;
    for (int i = 1; i <= 7; ++i) rows += "1\t\t" + std::to_string(i) + "\t1+" + std::to_string(i) + "\n";
    start("QuickAdd", rows);
    for (int i = 0; i < 6; ++i) driver->getSolver().solve();
    driver->wait(1.5f);
    EXPECT_EQ(getPage(), "1+7=?");
}
