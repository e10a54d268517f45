/*
 * Checks that drawBounded takes the first right draw and otherwise returns the least wrong one
 * after a limited number.
 */
#include "gamekit/problems/bounded_draw.h"

#include <gtest/gtest.h>

using HalvoGameCommon::drawBounded;

TEST(BoundedDraw, EndsOnAnySheet)
{
    int draws = 0;
    auto next = [&draws] { return ++draws; };
    EXPECT_EQ(drawBounded("", next, [](int n) { return n < 5; }), 5);
    draws = 0;
    EXPECT_EQ(drawBounded("", next, [](int n) { return n == 7 ? 1 : 2; }), 7) << "the least wrong one";
    EXPECT_LE(draws, 100000);
}
