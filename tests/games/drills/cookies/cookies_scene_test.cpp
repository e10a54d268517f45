#include "games/drills/cookies/cookies_scene.h"

#include "games/drills/cookies/biscuit_tray.h"
#include "tests/gamekit/game_on_sheet.h"

using namespace HalvoGameCommon::Cookies;

struct CookiesGameTest : GameOnSheet<CookiesScene> {
    long countOnTray()
    {
        return std::ranges::count_if(
            Finger::findAll<Sprite>(Finger::findAll<BiscuitTray>(game).at(0)),
            [](Node* thing) { return thing->getPositionY() > -400 && thing->getPositionY() < 600; });
    }
};

TEST_F(CookiesGameTest, TheSecondPawComesAfterAnEmptyTermAndAgainAfterAMiss)
{
    start("Cookies", "1\t1\t0+3\n");
    driver->wait(7);
    EXPECT_EQ(countOnTray(), 3);
    answer("4");
    driver->see("=");
    driver->wait(1.5f);
    EXPECT_EQ(countOnTray(), 0);
    driver->wait(5);
    EXPECT_EQ(countOnTray(), 3);
    driver->getSolver().solveAll();
}
