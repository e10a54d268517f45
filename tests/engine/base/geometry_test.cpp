/*
 * Checks that a point taken through an affine transform and its inverse comes back to within 1e-4,
 * and that rectangles include their own edges and corners.
 */
#include <gtest/gtest.h>

#include "engine/base/geometry.h"

using namespace engine;

TEST(Affine, InverseLeadsBack)
{
    Affine m = Affine::translation(3, -4) * Affine{0.5f, 2, -1, 0.25f, 7, 9};
    Vec2 p = m.inverse() * (m * Vec2(11, 13));
    EXPECT_NEAR(p.x, 11, 1e-4);
    EXPECT_NEAR(p.y, 13, 1e-4);
}

TEST(Rect, EdgesBelongToIt)
{
    Rect r(0, 0, 10, 20);
    EXPECT_TRUE(r.contains({10, 20}));
    EXPECT_TRUE(r.contains({0, 0}));
    EXPECT_FALSE(r.contains({10.1f, 5}));
    EXPECT_TRUE(r.intersects({10, 20, 5, 5}));
}
