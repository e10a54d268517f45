#include "engine/drawing/image.h"
#include "foundation/vesk_util.h"
#include "tests/engine/scene/stage.h"

class VeskUtilNodesTest : public SceneStage
{
protected:
    Node* add(Node* parent, int tag = Node::kNoTag, Vec2 position = {}, Size size = {10, 10})
    {
        Node* node = Node::create();
        node->setPosition(position);
        node->setContentSize(size);
        parent->addChild(node, 0, tag);
        return node;
    }
    // Solid in its lower left quarter.
    Image* makePicture(int size)
    {
        Image* image = Image::create(size, size);
        std::fill_n(image->getPixels(), size * size * 4, uint8_t(0));
        for (int y = size / 2; y < size; ++y)
            for (int x = 0; x < size / 2; ++x) image->getPixels()[(y * size + x) * 4 + 3] = 255;
        return image;
    }
};

TEST_F(VeskUtilNodesTest, SwitchesTouchesOfAWholeTree)
{
    Node* leaf = add(add(scene));
    int touches = 0;
    TouchListener* listener = TouchListener::create();
    listener->onTouchBegan = [&](Touch*) { return ++touches, false; };
    director->getEventDispatcher()->addListener(listener, leaf);
    tap({1, 1});
    VeskUtil::setTouchEnabledAll(scene, false);
    tap({1, 1});
    EXPECT_EQ(touches, 1);
    VeskUtil::setTouchEnabledAll(scene, true);
    tap({1, 1});
    EXPECT_EQ(touches, 2);
}

TEST_F(VeskUtilNodesTest, FadesAndHidesAWholeTree)
{
    Node *middle = add(scene), *leaf = add(middle);
    VeskUtil::setOpacityAll(scene, 100);
    EXPECT_EQ(leaf->getOpacity(), 100);
    EXPECT_TRUE(middle->isCascadingOpacity());

    EXPECT_FALSE(VeskUtil::isInvisibleAll(leaf));
    middle->setVisible(false);
    EXPECT_TRUE(VeskUtil::isInvisibleAll(leaf));
    EXPECT_FALSE(VeskUtil::isInvisibleAll(scene));
}

TEST_F(VeskUtilNodesTest, RemovesChildrenByTag)
{
    Node* other = add(scene, 8);
    add(other, 7);
    add(scene, 7), add(scene, 7);
    VeskUtil::removeChildNodeByTag(scene, 7);
    EXPECT_EQ(scene->getChildrenCount(), 1);
    EXPECT_EQ(other->getChildrenCount(), 1);

    Node* late = add(scene, 7);
    add(scene, 7);
    VeskUtil::removeNodes(scene, 7);
    EXPECT_FALSE(late->isVisible());
    EXPECT_EQ(scene->getChildrenCount(), 3);
    wait(0.1f);
    EXPECT_EQ(scene->getChildrenCount(), 1);
}

TEST_F(VeskUtilNodesTest, HitsBoxes)
{
    Node* node = add(scene, 0, {100, 100}, {10, 20});
    EXPECT_TRUE(VeskUtil::hitTestPoint(node, {110, 120}));
    EXPECT_FALSE(VeskUtil::hitTestPoint(node, {111, 120}));
    node->setScale(2); // the box grows twice
    EXPECT_TRUE(VeskUtil::hitTestPoint(node, {140, 100}));
    EXPECT_FALSE(VeskUtil::hitTestPoint(node, {141, 100}));
    node->setScale(1);
    VeskUtil::hitTestPoint(node, {106, 112}, true);
    EXPECT_EQ(node->getPosition(), Vec2(101, 102));

    Node* near = add(scene, 0, {111, 102});
    EXPECT_TRUE(VeskUtil::hitTestObject(node, near));
    near->setPosition(112, 102);
    EXPECT_FALSE(VeskUtil::hitTestObject(node, near));

    node->setAnchorPoint({0.5f, 1});
    node->setScale(2, 1);
    node->setRotation(30);
    EXPECT_EQ(VeskUtil::getRect(node), Rect(91, 82, 20, 20));
}

TEST_F(VeskUtilNodesTest, HitsPixels)
{
    Image* picture = makePicture(10);
    Node *a = add(scene, 0, {100, 100}), *b = add(scene, 0, {103, 103});
    EXPECT_TRUE(VeskUtil::hitTestPointExact(a, picture, {102, 104}));
    EXPECT_FALSE(VeskUtil::hitTestPointExact(a, picture, {106, 104}));
    EXPECT_FALSE(VeskUtil::hitTestPointExact(a, picture, {102, 106}));
    EXPECT_FALSE(VeskUtil::hitTestPointExact(a, picture, {99, 104}));

    EXPECT_TRUE(VeskUtil::hitTestObjectExact(a, picture, b, picture));
    b->setPosition(106, 100); // the boxes meet where a is empty
    EXPECT_FALSE(VeskUtil::hitTestObjectExact(a, picture, b, picture));
    b->setPosition(100, 109); // by one point only
    EXPECT_FALSE(VeskUtil::hitTestObjectExact(a, picture, b, picture));
}
