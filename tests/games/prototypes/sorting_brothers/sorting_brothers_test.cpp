#include "foundation/json_text.h"
#include "games/prototypes/sorting_brothers/sorting_bro_scene.h"
#include "tests/gamekit/played_game.h"

using namespace SortingBrothers;

struct SortingBrothersPlay : PlayedGame {
    static SortingBroScene* scene() { return dynamic_cast<SortingBroScene*>(root()); }
};

TEST(SortingBrothersLevel, DoubledListsGiveFourDifferentWishesAndNoFifth)
{
    Json::Value file;
    parseJson(R"({"BrotherCount": 4, "ObjectCount": 2, "DoubleColor": true, "DoubleObject": true, "CheckColor": true,
        "TwoColor": true, "InfoImage": true, "Objects": ["cup", "hat"], "Colors": ["red", "blue"], "Colors2": ["white"]})",
              file);
    std::set<std::string> pictures;
    for (const Wish& wish : drawLevel(file).wishes) pictures.insert(wish.picture);
    EXPECT_EQ(pictures.size(), 4u);
    EXPECT_TRUE(pictures.contains("game_common/objects/cup/cup_info_red_white.png"));
    file["BrotherCount"] = 5;
    EXPECT_TRUE(drawLevel(file).wishes.empty());
}

TEST_F(SortingBrothersPlay, TheHintLeavesOneThingAndItsTakerBright)
{
    start("SortingBrothers", 2, 8);
    scene()->showHint();
    driver->wait(0.1);
    auto bright = scene()->getBelt();
    bright.remove_if([](const SortingBroObject& object) { return object.picture->getOpacity() < 255; });
    ASSERT_EQ(bright.size(), 1u);
    for (auto* brother : scene()->getBrothers())
        EXPECT_EQ(brother->getOpacity() == 255, brother == scene()->findTaker(bright.front().thing));
}

TEST_F(SortingBrothersPlay, AThingHeldUntilItsPlaceHasLeftStillCounts)
{
    start("SortingBrothers", 1, 8);
    auto offered = scene()->getBelt();
    offered.remove_if([](const SortingBroObject& object) { return !scene()->findTaker(object.thing); });
    ASSERT_FALSE(offered.empty());
    const SortingBroObject first = offered.back();
    auto* taker = scene()->findTaker(first.thing);
    if (first.picture->getPositionX() < 200) driver->wait(2);
    driver->press(at(first.picture));
    driver->moveTo(at(taker->getArea()));
    driver->wait(9);
    driver->release();
    EXPECT_EQ(Finger::findAll<Label>(taker).at(0)->getString(), "1");
}
