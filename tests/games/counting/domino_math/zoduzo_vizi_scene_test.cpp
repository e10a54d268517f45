#include "games/counting/domino_math/zoduzo_vizi_scene.h"

#include "games/counting/domino_math/zoduzo_vizi_object.h"
#include "tests/gamekit/played_game.h"

namespace HalvoGameCommon::ZoduzoVizi
{

using ZoduzoViziTest = PlayedGame;

TEST_F(ZoduzoViziTest, AFruitlessPickUpIsAMissButAnInterruptedOneIsNot)
{
    start("FindNMake", 3, 4);
    ZoduzoViziObject* piece = all<ZoduzoViziObject>()[0];
    interruptDrag(at(piece), {200, 900});
    EXPECT_LT(piece->getPosition().distance(piece->home), 1);
    EXPECT_EQ(misses(), 0);
    driver->tap(at(piece));
    EXPECT_EQ(misses(), 1);
}

TEST_F(ZoduzoViziTest, TheHintsOfTwoHalvesMakeTheNumber)
{
    start("FindNMake", 8, 4);
    auto* scene = all<ZoduzoViziScene>()[0];
    int sum = 0;
    for (int half = 0; half < 2; ++half) {
        scene->showHint();
        auto* hint = dynamic_cast<ZoduzoViziObject*>(named("hint"));
        ASSERT_TRUE(hint);
        sum += hint->getObjectNumber();
        auto same = std::ranges::find_if(scene->getPieces(), [&](auto* piece) {
            return !piece->isMatched && piece->getObjectNumber() == hint->getObjectNumber();
        });
        driver->drag(at(*same), at(hint));
        driver->wait(0.8f);
        EXPECT_FALSE(named("hint"));
    }
    EXPECT_FALSE(scene->isOpen());
    EXPECT_THAT(Finger::findAll<Label>(scene).at(0)->getString(), testing::HasSubstr(std::to_string(sum)));
    EXPECT_EQ(misses(), 0);
}

TEST_F(ZoduzoViziTest, APieceThatCoversHalfOfItsPlaceIsTaken)
{
    start("FindNMake", 1, 4);
    auto* scene = all<ZoduzoViziScene>()[0];
    auto* piece = *std::ranges::find_if(scene->getPieces(), [&](auto* one) { return scene->fits(one); });
    Vec2 beside = piece->getParent()->convertToWorldSpace(scene->getNextZone() + Vec2(95, 0));
    driver->press(at(piece));
    driver->moveTo(beside + Vec2(0, -300));
    driver->moveTo(beside);
    EXPECT_TRUE(piece->isMatched);
}

} // namespace HalvoGameCommon::ZoduzoVizi
