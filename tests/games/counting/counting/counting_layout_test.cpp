#include "games/counting/counting/counting_layout.h"

#include <gmock/gmock.h>

using namespace HalvoGameCommon::Counting;
using Point = std::pair<int, int>;
using testing::ElementsAre;

static constexpr engine::Size kFruit{190, 210}, kPack{480, 223};

static std::vector<Point> getPoints(const std::vector<Place>& places)
{
    std::vector<Point> points;
    for (const Place& place : places) points.emplace_back(std::lround(place.position.x), std::lround(place.position.y));
    return points;
}

TEST(CountingLayoutTest, SinglePiecesInRowsOfFive)
{
    EXPECT_THAT(getPoints(arrange({7, 1}, Arrangement::center, kFruit)),
                ElementsAre(Point(110, 825), Point(311, 825), Point(512, 825), Point(713, 825), Point(914, 825),
                            Point(110, 615), Point(311, 615)));
    EXPECT_THAT(getPoints(arrange({3, 1}, Arrangement::center, kFruit)),
                ElementsAre(Point(311, 720), Point(512, 720), Point(713, 720)));
    EXPECT_THAT(getPoints(arrange({2, 1}, Arrangement::middleLeft, kFruit)),
                ElementsAre(Point(110, 720), Point(311, 720)));
    EXPECT_EQ(getPoints(arrange({6, 1}, Arrangement::topLeft, kFruit)).back(), Point(110, 1101));
    EXPECT_THAT(getPoints(arrange({6, 1}, Arrangement::topCenter, kFruit)),
                ElementsAre(Point(412, 1140), Point(412, 930), Point(412, 720), Point(412, 510), Point(412, 300),
                            Point(612, 1140)));
    EXPECT_TRUE(arrange({0, 1}, Arrangement::center, kFruit).empty());
}

TEST(CountingLayoutTest, TheLastPackHoldsTheRest)
{
    auto places = arrange({37, 10}, Arrangement::center, kPack);
    EXPECT_THAT(getPoints(places), ElementsAre(Point(261, 859), Point(763, 859), Point(261, 581), Point(763, 581)));
    EXPECT_EQ(places[2].pieces, 10);
    EXPECT_EQ(places[3].pieces, 7);
}

TEST(CountingLayoutTest, AFewBoxesAreAsLargeAsThereIsRoom)
{
    constexpr engine::Size kBox{288, 226};
    for (int count : {101, 300, 599, 900}) {
        std::vector<engine::Rect> boxes;
        for (const Place& place : arrange({count, 100}, Arrangement::center, kBox)) {
            engine::Size size = kBox * place.scale;
            engine::Rect box(place.position - engine::Vec2(size) / 2, size);
            EXPECT_TRUE(std::ranges::none_of(boxes, [&](const auto& other) { return other.intersects(box); }));
            EXPECT_TRUE(box.minX() >= 0 && box.maxX() <= kPanel.width && box.minY() >= 0);
            EXPECT_EQ(place.scale > 1.5f, count < 900);
            boxes.push_back(box);
        }
    }
}

TEST(CountingLayoutTest, TenToAFrame)
{
    auto places = arrange({12, 1}, Arrangement::inFrames, kFruit);
    EXPECT_THAT(getPoints({places[0], places[9], places[11]}),
                ElementsAre(Point(184, 1270), Point(840, 1106), Point(348, 810)));
    EXPECT_EQ(arrange({31, 1}, Arrangement::inFrames, kFruit).size(), 30u);
}
