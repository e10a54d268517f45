#include "tests/rewards/running_game.h"

using PracticeStarsTest = RunningGame;

TEST_F(PracticeStarsTest, ALongRowStaysOnTheBoard)
{
    driver->openScene("PracticeStars");
    driver->wait(5);
    Node* row = driver->see("#stars");
    ASSERT_EQ(row->getChildrenCount(), 15);
    const auto& last = row->getChildren().back();
    EXPECT_TRUE(last->isVisible());
    EXPECT_LT(last->convertToWorldSpace(Vec2(last->getContentSize())).x, row->getParent()->getBoundingBox().maxX());
    driver->tap("#done");
    EXPECT_FALSE(app()->isInGame);
}
