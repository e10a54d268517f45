#include "rewards/reaction_view_cc.h"

#include "app/game_controller.h"
#include "menus/titlebar.h"
#include "rewards/shooting_star_cc.h"
#include "tests/menus/menu_screen.h"

class ReactionTest : public MenuScreen
{
protected:
    ~ReactionTest() override { app->titlebar = nullptr; }

    Ref<ReactionViewCC> reaction = make<ReactionViewCC>();
};

TEST_F(ReactionTest, AStarComesUpAndFallsBackAfterAWrongAnswer)
{
    put(reaction.get(), {});
    reaction->launchFail(false);
    Node* star = reaction->getChildren()[0];
    float below = star->getPositionY(), highest = below;
    for (int i = 0; i < 30; ++i) {
        frame();
        highest = std::max(highest, star->getPositionY());
    }
    EXPECT_LT(below, 0);
    EXPECT_GT(highest, 300);
    reaction->launchFail(true); // once more, from below
    EXPECT_EQ(star->getPositionY(), below);
    frames(0.6f);
    EXPECT_TRUE(reaction->getParent());
    frames(0.2f);
    EXPECT_FALSE(reaction->getParent());
}

TEST_F(ReactionTest, AsManyStarsFlyAsTheyCount)
{
    app->titlebar = put(make<Titlebar>(), {});
    app->titlebar->getProgressIndicator()->setMultiplier(3);
    put(reaction.get(), {});
    reaction->setParticleRate(20);
    reaction->launchSuccessStar({500, 1400}, false);
    EXPECT_EQ(reaction->getChildrenCount(), 4);
    frames(1.1f);
    EXPECT_EQ(reaction->getChildrenCount(), 3) << "the first one has landed";
    frames(0.6f);
    EXPECT_FALSE(reaction->getParent());
    EXPECT_EQ(reaction->getChildrenCount(), 1);
}

TEST_F(ReactionTest, AShootingStarFindsItsTarget)
{
    int landed = 0;
    const Vec2 target(1900, 1500);
    auto* star = put(make<ShootingStarCC>(), {});
    star->launch(target, 0.5f, [&] { ++landed; });
    Node* flying = star->getChildren()[0];
    Vec2 start = flying->getPosition();
    frames(0.4f);
    EXPECT_EQ(flying->getPosition(), start) << "it waits for its turn";
    frames(1);
    EXPECT_EQ(flying->getPosition(), target);
    Ref<Node> keep = star;
    frames(0.2f);
    EXPECT_EQ(landed, 1);
    EXPECT_FALSE(star->getParent());

    star = put(make<ShootingStarCC>(), {});
    star->launch(target, 0, [&] { ++landed; });
    frames(0.5f);
    star->stop();
    frames(1);
    EXPECT_EQ(landed, 1);
}
