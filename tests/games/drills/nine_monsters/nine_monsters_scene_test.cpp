#include "games/drills/nine_monsters/nine_monsters_scene.h"

#include "games/drills/nine_monsters/problem_row.h"
#include "tests/gamekit/game_on_sheet.h"

using namespace HalvoGameCommon::NineMonsters;
using QuickGameTest = GameOnSheet<NineMonstersScene>;

TEST_F(QuickGameTest, AMissShowsTheAnswerForAMoment)
{
    start("QuickDiv", "1\t\t1\t12/4=?\n");
    answer("4");
    EXPECT_EQ(game->getRow()->getText(), "12÷4=3");
    driver->wait(1);
    EXPECT_EQ(game->getRow()->getText(), "12÷4=?");
}

TEST_F(QuickGameTest, TheLastPageMayBeShort)
{
    std::string rows;
    for (int i = 1; i <= 7; ++i) rows += "1\t\t" + std::to_string(i) + "\t1+" + std::to_string(i) + "\n";
    start("QuickAdd", rows);
    for (int i = 0; i < 6; ++i) driver->getSolver().solve();
    driver->wait(1.5f);
    std::string page;
    for (ProblemRow* row : Finger::findAll<ProblemRow>(game)) page += row->getText();
    EXPECT_EQ(page, "1+7=?");
}
