#include "engine/scene/view.h"

#include <SDL.h>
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

TEST(ViewTest, ANarrowScreenShowsTheWholeCanvas)
{
    auto view = View::create("", {320, 256}, {}, true);
    ASSERT_TRUE(view);
    view->setDpi(100);
    view->setDesignResolution({2048, 1536});
    EXPECT_EQ(view->getVisibleSize(), Size(2048, 1536));
    EXPECT_EQ(view->getFrame(), Rect(0, 8, 320, 240));
    EXPECT_EQ(view->toPoints(0, 248), Vec2());
    EXPECT_EQ(view->toPoints(320, 8), Vec2(2048, 1536));
    EXPECT_EQ(view->getDpi(), 100);
}

TEST(ViewTest, ThePictureKeepsItsShapeInAnyWindow)
{
    auto view = View::create("", {200, 150}, {}, true);
    ASSERT_TRUE(view);
    view->setDpi(100);
    view->setDesignResolution({2048, 1536});
    SDL_SetWindowSize(SDL_GL_GetCurrentWindow(), 400, 150);
    EXPECT_EQ(view->getFrame(), Rect(100, 0, 200, 150));
    EXPECT_EQ(view->toPoints(100, 150), Vec2());
    EXPECT_EQ(view->toPoints(300, 0), Vec2(2048, 1536));
    EXPECT_EQ(view->toPixels({2048, 1536}), Vec2(300, 0));

    SDL_SetWindowSize(SDL_GL_GetCurrentWindow(), 100, 150);
    EXPECT_EQ(view->getFrame(), Rect(0, 37.5f, 100, 75));
    EXPECT_EQ(view->getDpi(), 50);
    view->setDesignResolution({2048, 1536});
    EXPECT_EQ(view->getVisibleSize(), Size(2048, 1536));
}

TEST(ViewTest, TheContextOutlivesAnyNumberOfViews)
{
    constexpr int kMoreThanAByteCounts = 300;
    for (int i = 0; i < kMoreThanAByteCounts; ++i) ASSERT_TRUE(View::create("", {8, 8}, {}, true)) << i;
}

} // namespace engine
