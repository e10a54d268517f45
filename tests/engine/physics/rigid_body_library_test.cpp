// What games that drive the rigid-body library by themselves must know about it.

#include <algorithm>
#include <vector>

#include <box2d/box2d.h>
#include <gtest/gtest.h>

// A box falls (y runs down) onto a bar between 3.1 and 3.2; where its lower side ends up.
static float dropOnto(std::vector<b2Vec2> bar)
{
    b2World world({0, 20});
    b2BodyDef still;
    b2ChainShape loop;
    loop.CreateLoop(bar.data(), int(bar.size()));
    world.CreateBody(&still)->CreateFixture(&loop, 1);

    b2BodyDef falling;
    falling.type = b2_dynamicBody;
    falling.position = {2, 1};
    b2PolygonShape box;
    box.SetAsBox(0.5f, 0.5f);
    b2Body* body = world.CreateBody(&falling);
    body->CreateFixture(&box, 40);
    for (int i = 0; i < 180; ++i) world.Step(1 / 60.f, 8, 8);
    return body->GetPosition().y + 0.5f;
}

TEST(RigidBodyLibrary, ChainLoopsHoldOnOneSideOnly)
{
    std::vector<b2Vec2> bar{{0, 3.1f}, {0, 3.2f}, {4, 3.2f}, {4, 3.1f}};
    EXPECT_NEAR(dropOnto(bar), 3.2f, 0.03f); // sinks through the upper edge
    std::reverse(bar.begin(), bar.end());
    EXPECT_NEAR(dropOnto(bar), 3.1f, 0.03f);
}

TEST(RigidBodyLibrary, TurnsAQuarterAStepAtMost)
{
    b2World world({0, 0});
    b2BodyDef definition;
    definition.type = b2_dynamicBody;
    definition.angularVelocity = 132;
    b2CircleShape circle;
    circle.m_radius = 0.5f;
    b2Body* body = world.CreateBody(&definition);
    body->CreateFixture(&circle, 1);
    world.Step(1 / 60.f, 8, 8);
    EXPECT_NEAR(body->GetAngle(), b2_pi / 2, 0.01f);
}
