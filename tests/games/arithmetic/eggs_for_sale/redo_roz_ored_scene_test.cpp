#include "games/arithmetic/eggs_for_sale/redo_roz_ored_scene.h"

#include "games/arithmetic/eggs_for_sale/egg_tray.h"
#include "tests/gamekit/game_on_sheet.h"

using namespace HalvoGameCommon::RedoRozOred;

struct EggShopTest : GameOnSheet<RedoRozOredScene> {
    EggShopTest()
    {
        start("RedoRozOred", "1\t1\t1\t6\t2×3\n");
        driver->wait(6);
    }
    Vec2 egg(int row, int column)
    {
        return game->getTray()->getParent()->convertToWorldSpace(game->getTray()->getEggPosition(row, column));
    }
    int lifted() { return game->getTray()->getBlock().count(); }
};

TEST_F(EggShopTest, TheHandShowsTheBlockUntilTheChildTouches)
{
    driver->see("#tutorialHand", 6);
    driver->see("3 × 2");
    driver->tap(egg(4, 0));
    EXPECT_FALSE(Finger::findNamed(game, "tutorialHand"));
    EXPECT_TRUE(game->isOpen()); // the hand's eggs aren't taken for the child's
    driver->see("#tutorialHand", 6);
    driver->gone("#tutorialHand");
    EXPECT_EQ(lifted(), 0);
}

TEST_F(EggShopTest, TheEggsFollowTheRectangleAndEitherWayRoundIsRight)
{
    driver->drag(egg(0, 0), egg(1, 1));
    EXPECT_EQ(lifted(), 0);
    driver->press(egg(3, 3));
    driver->moveTo(egg(0, 0));
    EXPECT_EQ(lifted(), 16);
    driver->moveTo(egg(1, 2));
    driver->release();
    driver->see("2 × 3 = 6");
}

TEST_F(EggShopTest, ADragThatIsCutOffIsNotJudged)
{
    driver->press(egg(0, 0));
    driver->moveTo(egg(1, 2));
    driver->background();
    driver->foreground();
    driver->wait(1);
    EXPECT_EQ(lifted(), 0);
    driver->drag(egg(0, 0), egg(0, 5));
    driver->see("6 × 1 = 6");
}
