#include "menus/star_count.h"

#include <gtest/gtest.h>

#include "tests/menus/menu_screen.h"
#include "users/user_info_cc.h"
#include "users/user_manager_cc.h"

class StarCountTest : public MenuScreen
{
protected:
    // Of all that shows, its left edge
    static float getLeft(Node* counter)
    {
        float left = counter->getContentSize().width;
        for (auto& child : counter->getChildren())
            if (child->isVisible()) left = std::min(left, child->getBoundingBox().minX());
        return left;
    }
};

TEST_F(StarCountTest, LongNumbersTakeNoMoreRoom)
{
    auto* counter = put(StarCount::create({2048, 96}, {0, 1536}), {0, 1536});
    EXPECT_EQ(getLeft(counter), 2048) << "nothing shows before it is set";
    counter->setStarNumber(5, false);
    float one = getLeft(counter);
    counter->setStarNumber(55555, false);
    float five = getLeft(counter);
    counter->setStarNumber(5555555, false);
    EXPECT_LT(five, one);
    EXPECT_NEAR(getLeft(counter), five, 1);
    counter->setStarNumber(5, false);
    EXPECT_EQ(getLeft(counter), one);
}

TEST_F(StarCountTest, RefreshesWhatShows)
{
    auto* children = UserManagerCC::getInstance();
    children->createDefaultUser();
    auto* counter = put(StarCount::create({2048, 96}, {0, 1536}), {0, 1536});
    counter->setStarNumber(0, false);
    float before = getLeft(counter);
    children->getCurrentUserInfo()->user.numStars = 10;
    children->getCurrentUserInfo()->user.numKeysOthers = 10;
    counter->refresh();
    EXPECT_LT(getLeft(counter), before);
    counter->setTrophyNumber(3);
    EXPECT_FALSE(counter->keyIcon->isVisible());
    children->removeAllUsers();
}
