#include "games/arithmetic/bakery_math/daduvi_riri_scene.h"

#include "games/arithmetic/common/picker.h"
#include "tests/gamekit/game_on_sheet.h"

using namespace HalvoGameCommon::DaduviRiri;

struct BakeryTest : GameOnSheet<DaduviRiriScene> {
    void turn(Picker* picker, float points)
    {
        driver->drag(picker->convertToWorldSpace({}), picker->convertToWorldSpace({0, points}));
        driver->wait(0.3f);
    }
    long count(const std::string& name)
    {
        return std::ranges::count(Finger::findAll<Sprite>(game), name, &Node::getName);
    }
};

TEST_F(BakeryTest, TheTrayFollowsTheWheelsAndAnyFactorsOfTheOrderAreBaked)
{
    start("DaduviRiri", "1\t1\t3x4\n");
    driver->wait(3);
    turn(game->getLeftPicker(), 290);
    EXPECT_FALSE(Finger::findNamed(game, "ok"));
    turn(game->getRightPicker(), 550);
    EXPECT_EQ(count("dough"), 10);

    driver->tap("#ok");
    EXPECT_FALSE(game->isOpen());
    driver->wait(1.2f);
    turn(game->getRightPicker(), 120);
    driver->tap("#ok");
    driver->wait(2);
    EXPECT_EQ(count("dough"), 0);
    EXPECT_EQ(count("bread"), 12);
    driver->see("=");
}
