#include "engine/physics/physics_world.h"

#include "engine/action/actions.h"
#include "tests/engine/widgets/stage.h"

namespace engine
{

class PhysicsWorldTest : public Stage
{
protected:
    void SetUp() override
    {
        Stage::SetUp();
        scene = Scene::createWithPhysics();
        director()->replaceScene(scene);
        frame();
        world = scene->getPhysicsWorld();
    }

    Node* add(Vec2 position, PhysicsBody* body, Node* parent = nullptr)
    {
        Node* node = Node::create();
        node->setPosition(position);
        body->attachTo(node);
        (parent ? parent : scene.get())->addChild(node);
        return node;
    }

    Node* addCoin(Vec2 position, Node* parent = nullptr)
    {
        auto* body = PhysicsBody::createCircle(50, {10, 1, 1000});
        body->setLinearDamping(1);
        body->setAngularDamping(1);
        return add(position, body, parent);
    }

    PhysicsWorld* world = nullptr;
};

TEST_F(PhysicsWorldTest, CoinsPushEachOtherApart)
{
    world->setSpeed(10);
    Node *left = addCoin({500, 500}), *right = addCoin({560, 500});
    frames(0.5f);
    EXPECT_GE(left->getPosition().distance(right->getPosition()), 97);
    EXPECT_NEAR((left->getPositionX() + right->getPositionX()) / 2, 530, 2);
    EXPECT_NEAR(left->getPositionY(), 500, 1);
}

TEST_F(PhysicsWorldTest, ANodeMovedByAnActionShovesOthers)
{
    world->setSpeed(10);
    Node *mover = addCoin({300, 500}), *other = addCoin({500, 500});
    mover->runAction(act::moveTo(0.5f, {520, 500}));
    frames(0.7f);
    EXPECT_GE(other->getPositionX(), 590);
}

TEST_F(PhysicsWorldTest, TheBodySitsInTheMiddleOfItsNodeAndGrowsWithIt)
{
    // A floor whose corner is its place, on a layer of half size.
    Node* layer = Node::create();
    layer->setScale(0.5f);
    scene->addChild(layer);
    Node* floor = Node::create();
    floor->setContentSize({2000, 100});
    floor->setPosition(0, 200);
    auto* body = PhysicsBody::createBox({2000, 100}, {10, 0, 1});
    body->setDynamic(false);
    body->attachTo(floor);
    layer->addChild(floor);

    Node* ball = add({500, 500}, PhysicsBody::createCircle(40, {1, 0, 1}));
    PhysicsBody::of(ball)->setVelocity({0, -500});
    frames(2);
    EXPECT_NEAR(ball->getPositionY(), 150 + 40, 1.5f); // the floor's top is at (200 + 100) / 2
    EXPECT_EQ(floor->getPosition(), Vec2(0, 200));

    ball->setScale(2);
    frames(1);
    EXPECT_NEAR(ball->getPositionY(), 150 + 80, 1.5f);
}

TEST_F(PhysicsWorldTest, AFastWorldBrakesFaster)
{
    world->setSpeed(10);
    auto* body = PhysicsBody::of(addCoin({500, 500}));
    body->setVelocity({100, 0});
    frames(0.3f);
    EXPECT_GT(body->getVelocity().x, 0.1f);
    frames(0.7f);
    EXPECT_LT(body->getVelocity().x, 0.1f);
}

TEST_F(PhysicsWorldTest, APinDragsACoinByThePointThatWasTouched)
{
    world->setSpeed(10);
    Node* table = Node::create();
    table->setPosition(100, 0);
    scene->addChild(table);
    Node* coin = addCoin({400, 500}, table); // at 500 on the screen

    Node* finger = Node::create();
    auto* hold = PhysicsBody::create();
    hold->setDynamic(false);
    hold->setInfiniteMass();
    hold->attachTo(finger);
    finger->setPosition(500, 530);
    scene->addChild(finger);
    auto* body = PhysicsBody::of(coin);
    world->addPinJoint(hold, body, {500, 530}, 1000 * body->getMass());

    frames(0.2f);
    EXPECT_LT(coin->getPosition().distance({400, 500}), 0.5f) << "a finger at rest moves nothing";

    for (int i = 0; i < 30; ++i) { // 1000 points a second
        finger->setPosition(finger->getPosition() + Vec2(1000 / 60.f, 0));
        frame();
    }
    EXPECT_NEAR(coin->convertToWorldSpace({}).distance(finger->getPosition()), 30, 30);
    frames(0.5f);
    EXPECT_NEAR(coin->convertToWorldSpace({}).distance(finger->getPosition()), 30, 1);

    world->removeAllJoints();
    frames(1);
    Vec2 left = coin->getPosition();
    finger->setPosition(0, 0);
    frames(0.2f);
    EXPECT_EQ(coin->getPosition(), left);
}

TEST_F(PhysicsWorldTest, AWeakPinLagsBehind)
{
    auto pull = [&](float force) {
        Node *anchor = add({300, 300}, PhysicsBody::create()), *coin = addCoin({300, 300});
        PhysicsBody::of(anchor)->setDynamic(false);
        frame();
        auto* body = PhysicsBody::of(coin);
        world->addPinJoint(PhysicsBody::of(anchor), body, {300, 300}, force * body->getMass());
        anchor->setPosition(800, 300);
        frames(0.5f);
        float way = coin->getPositionX() - 300;
        world->removeAllJoints();
        coin->removeFromParent();
        anchor->removeFromParent();
        return way;
    };
    EXPECT_NEAR(pull(400), 400 * 0.25f / 2, 12); // half the acceleration times the time squared, less the damping
    EXPECT_GT(pull(100000), 400);
}

TEST_F(PhysicsWorldTest, ARemovedBodyLeavesItsNodeToTheActions)
{
    world->setSpeed(10);
    Node *coin = addCoin({500, 500}), *other = addCoin({700, 500});
    frame();
    PhysicsBody::of(coin)->setVelocity({300, 0});
    PhysicsBody::of(coin)->removeFromWorld();
    EXPECT_EQ(PhysicsBody::of(coin)->getVelocity(), Vec2());
    frames(0.2f);
    EXPECT_EQ(coin->getPosition(), Vec2(500, 500));
    coin->runAction(act::moveTo(0.2f, {700, 500}));
    frames(0.5f);
    EXPECT_EQ(coin->getPosition(), Vec2(700, 500));
    EXPECT_EQ(other->getPosition(), Vec2(700, 500));
}

TEST_F(PhysicsWorldTest, BodiesComeAndGoWithTheirNodes)
{
    Ref<Node> coin = addCoin({500, 500});
    Ref<PhysicsBody> body = PhysicsBody::of(coin);
    Node* other = addCoin({580, 500});
    coin->removeFromParent();
    frames(0.3f);
    EXPECT_EQ(other->getPosition(), Vec2(580, 500)) << "a node off the stage pushes nothing";

    world->addPinJoint(body, PhysicsBody::of(other), {500, 500}, 1e9f);
    coin = nullptr;
    frames(0.1f);
    EXPECT_EQ(other->getPosition(), Vec2(580, 500));

    auto* box = PhysicsBody::createBox({50, 50}, {1, 0, 0});
    box->attachTo(other);
    EXPECT_EQ(PhysicsBody::of(other), box);
    EXPECT_FLOAT_EQ(box->getMass(), 2500);
}

TEST_F(PhysicsWorldTest, AnEdgeBoxHoldsBeadsIn)
{
    Node* field = Node::create();
    field->setContentSize({1000, 800});
    PhysicsBody::createEdgeBox({1000, 800}, {}, 5)->attachTo(field);
    scene->addChild(field);
    Node* bead = add({500, 400}, PhysicsBody::createCircle(50, {0.1f, 0.5f, 0.5f}));
    PhysicsBody::of(bead)->setVelocity({700, -980});
    frames(4);
    EXPECT_NEAR(bead->getPositionX(), 1000 - 55, 2);
    EXPECT_NEAR(bead->getPositionY(), 55, 2);
}

TEST_F(PhysicsWorldTest, StepsOnlyWhenItShould)
{
    Node* stone = add({500, 500}, PhysicsBody::createCircle(10, {1, 0, 0}));
    PhysicsBody::of(stone)->setVelocity({0, -50});
    world->setAutoStep(false);
    frames(0.5f);
    EXPECT_EQ(stone->getPositionY(), 500);
    world->step(1);
    EXPECT_NEAR(stone->getPositionY(), 450, 2);

    director()->pushScene(Scene::create());
    world->setAutoStep(true);
    frames(0.5f);
    EXPECT_GT(stone->getPositionY(), 440);
}

TEST_F(PhysicsWorldTest, ABodyStartsItsNodesUpdate)
{
    struct Counter : Node {
        void update(float) override { ++updates; }
        int updates = 0;
    };
    auto* node = new Counter;
    node->autorelease();
    scene->addChild(node);
    frames(0.1f);
    EXPECT_EQ(node->updates, 0);
    PhysicsBody::createCircle(10, {})->attachTo(node);
    frames(0.1f);
    EXPECT_GE(node->updates, 4);
}

} // namespace engine
