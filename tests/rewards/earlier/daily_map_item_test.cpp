#include "rewards/earlier/daily_map_item.h"

#include "tests/rewards/running_game.h"

using DailyMapItemTest = RunningGame;

TEST_F(DailyMapItemTest, AGameIsHiddenThenShinesThenIsTicked)
{
    driver->goHome();
    auto* item = DailyMapItem::create();
    Director::getInstance()->getRunningScene()->addChild(item);
    item->setupMonster("nobody");
    item->setupGame("no such game", 1);
    item->setFuture();
    EXPECT_FALSE(item->isVisible() || item->isEnabled());

    item->setCurrent();
    item->setCurrent();
    item->setPosition(500, 500);
    item->appear();
    driver->wait(1.1f);
    EXPECT_NEAR(item->getPositionY(), 500, 0.1);
    EXPECT_TRUE(item->isVisible() && item->isEnabled());
    EXPECT_EQ(item->getChildrenCount(), 2) << "its picture and one light";

    item->setPast(true);
    EXPECT_FALSE(item->isEnabled() || item->getChildByName("rays"));
    EXPECT_TRUE(item->getChildByName("cleared"));
}
