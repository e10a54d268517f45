/*
 * Fires the effects into an empty scene and checks by its child count that they clean up after
 * themselves.
 */
#include "gamekit/earlier/fireworks_effect.h"

#include "tests/engine/widgets/stage.h"

class FireworksEffectTest : public engine::Stage
{
};

TEST_F(FireworksEffectTest, BurnsOutByItself)
{
    FireworksEffect::fire();
    EXPECT_EQ(scene->getChildrenCount(), 2);
    frames(0.3f);
    EXPECT_EQ(scene->getChildrenCount(), 2);
    frames(0.4f);
    EXPECT_EQ(scene->getChildrenCount(), 0);
}

TEST_F(FireworksEffectTest, AMissShakesTheSceneAndLeavesItInPlace)
{
    FireworksEffect::miss();
    frames(0.05f);
    // The second miss comes while the first still shakes, so it must not take the shifted position
    // for the place to return to.
    FireworksEffect::miss();
    EXPECT_NE(scene->getPosition(), engine::Vec2());
    frames(0.5f);
    EXPECT_NEAR(scene->getPosition().x, 0, 0.01f);
    EXPECT_EQ(scene->getChildrenCount(), 0);
}
