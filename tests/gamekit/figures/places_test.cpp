/*
 * Checks two ways of placing things: in rows of five around the middle, and at random with a
 * distance between them.
 */
#include "gamekit/figures/places.h"

#include <gtest/gtest.h>

using namespace HalvoGameCommon;
using engine::Vec2;

TEST(PlacesTest, RowsOfFiveAroundTheMiddle)
{
    const struct {
        int count;
        Rows rows;
        Vec2 first, last;
    } cases[] = {
        {2, {.step = {10, 20}}, {-20, 0}, {-10, 0}},
        {7, {.step = {10, 20}}, {-20, 10}, {-10, -10}},
        {7, {.step = {10, 20}, .centersShortRow = true}, {-20, 10}, {5, -10}},
        {10, {.step = {10, 20}, .gapBetweenTens = 100}, {-20, 10}, {20, -10}},
        {11, {.step = {10, 20}, .gapBetweenTens = 100}, {-20, 70}, {-20, -70}},
    };
    for (auto& [count, rows, first, last] : cases) {
        auto places = placeInRows(count, rows);
        ASSERT_EQ(int(places.size()), count);
        EXPECT_EQ(places.front(), first) << count;
        EXPECT_EQ(places.back(), last) << count;
    }
    EXPECT_TRUE(placeInRows(0, {}).empty());
}

// placeholder
TEST(PlacesTest, StrewnThingsKeepApartWhereThereIsRoom)
{
    const engine::Rect area{100, 200, 1000, 400};
    std::vector<Vec2> taken;
    for (int i = 0; i < 60; ++i) { // the last ones find it full
        Vec2 place = drawFreePlace(area, taken, 150);
        EXPECT_TRUE(area.contains(place));
        for (Vec2 other : taken) EXPECT_GE(place.distance(other), i < 5 ? 150 : 0);
        taken.push_back(place);
    }
}
