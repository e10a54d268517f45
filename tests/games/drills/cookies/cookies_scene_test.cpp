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

TEST_F(CookiesGameTest, APawThatIsStillAtWorkLeavesWithTheAnswer)
{
    start("Cookies", "1\t1\t9+8\n");
    for (float moment : {1.f, 1.1f, 1.2f, 1.3f}) {
        driver->wait(moment);
        answer("4");
        driver->see("=");
        driver->wait(0.2f);
        auto things = Finger::findAll<Sprite>(Finger::findAll<BiscuitTray>(game).at(0));
        ASSERT_GT(things.size(), 1) << "nothing was brought yet";
        EXPECT_LE(things.back()->getPositionY(), -600);
        driver->gone("=");
    }
}
