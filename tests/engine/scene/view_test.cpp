#include "engine/scene/view.h"

#include <gtest/gtest.h>

namespace engine
{

TEST(ViewTest, TheHeightIsFixedAndTheWidthFollowsTheFrame)
{
    auto view = View::create("", {240, 108}, {}, true);
    ASSERT_TRUE(view);
    view->setDesignResolution({2048, 1536});
    EXPECT_NEAR(view->getVisibleSize().width, 3413.3f, 0.1f);
    EXPECT_EQ(view->getVisibleSize().height, 1536);
    EXPECT_NEAR(view->toPoints(240, 0).x, 3413.3f, 0.1f);
    EXPECT_EQ(view->toPoints(0, 0).y, 1536);
    EXPECT_EQ(view->toPoints(0, 108), Vec2());
}

} // namespace engine
