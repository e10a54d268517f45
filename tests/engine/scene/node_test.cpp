#include "tests/engine/scene/stage.h"

namespace
{

class Recorder : public Node
{
public:
    explicit Recorder(std::string* story, std::string letter) : story(story), letter(std::move(letter))
    {
        autorelease();
    }
    void onEnter() override
    {
        *story += letter + "+ ";
        Node::onEnter();
        if (duringEnter) addChild(duringEnter);
    }
    void onEnterTransitionDidFinish() override
    {
        *story += letter + "! ";
        Node::onEnterTransitionDidFinish();
    }
    void onExit() override
    {
        Node::onExit();
        *story += letter + "- ";
        if (emptiesItself) removeAllChildren();
    }
    std::string* story;
    std::string letter;
    Ref<Node> duringEnter;
    bool emptiesItself = false;
};

} // namespace

class NodeTest : public SceneStage
{
protected:
    std::string story;
    Recorder* recorder(const char* letter) { return new Recorder(&story, letter); }
};

TEST_F(NodeTest, AnchorIsThePivotAndSitsAtThePosition)
{
    auto* node = Node::create();
    node->setContentSize({100, 40});
    node->setAnchorPoint({0.5f, 0.5f});
    node->setPosition(200, 100);
    EXPECT_EQ(node->getBoundingBox(), Rect(150, 80, 100, 40));
    node->setRotation(90); // clockwise: the left end turns up
    Vec2 leftEnd = node->convertToWorldSpace({0, 20});
    EXPECT_NEAR(leftEnd.x, 200, 1e-3);
    EXPECT_NEAR(leftEnd.y, 150, 1e-3);
    node->setRotation(0);
    node->setRotation3D(0, 180, 0);
    EXPECT_NEAR(node->convertToWorldSpace({0, 0}).x, 250, 1e-3);
}

TEST_F(NodeTest, LayersIgnoreTheirAnchorUntilItIsSet)
{
    auto* layer = ColorLayer::create(Color::red, {100, 50});
    layer->setPosition(10, 10);
    EXPECT_EQ(layer->getBoundingBox().origin, Vec2(10, 10));
    layer->setAnchorPoint({1, 1});
    EXPECT_EQ(layer->getBoundingBox().origin, Vec2(-90, -40));
}

TEST_F(NodeTest, OpacityReachesChildrenOnlyWhenCascading)
{
    auto *parent = Node::create(), *child = Node::create();
    parent->addChild(child);
    parent->setOpacity(100);
    child->setOpacity(51);
    EXPECT_EQ(child->getShownColor().a, 51);
    parent->setCascadeOpacity(true);
    EXPECT_EQ(child->getShownColor().a, 20);
}

TEST_F(NodeTest, ChildrenDrawByZThenByArrival)
{
    auto* parent = Node::create();
    Node* n[4];
    int z[] = {1, 0, -1, 0};
    for (int i = 0; i < 4; ++i) parent->addChild(n[i] = Node::create(), z[i], i);
    auto order = [&] {
        std::string tags;
        for (auto& child : parent->getChildren()) tags += std::to_string(child->getTag());
        return tags;
    };
    EXPECT_EQ(order(), "2130");
    parent->reorderChild(n[1], 0);
    EXPECT_EQ(order(), "2310");
}

TEST_F(NodeTest, EntersAndLeavesWithItsParent)
{
    auto *a = recorder("a"), *b = recorder("b");
    a->addChild(b);
    scene->addChild(a);
    EXPECT_EQ(story, "a+ b+ a! b! ");
    story.clear();
    a->removeFromParent();
    EXPECT_EQ(story, "b- a- ");
}

TEST_F(NodeTest, AChildAddedInsideOnEnterIsEnteredOnce)
{
    auto* a = recorder("a");
    a->duringEnter = recorder("late");
    scene->addChild(a);
    EXPECT_EQ(story, "a+ late+ a! late! ");
}

TEST_F(NodeTest, MayEmptyItselfWhileLeaving)
{
    auto *a = recorder("a"), *b = recorder("b");
    a->emptiesItself = true;
    a->addChild(b);
    scene->addChild(a);
    story.clear();
    a->removeFromParent();
    EXPECT_EQ(story, "b- a- ");
}

TEST_F(NodeTest, AnAncestorIsNoChild)
{
    auto *a = Node::create(), *b = Node::create();
    a->addChild(b);
    b->addChild(a);
    EXPECT_EQ(b->getChildrenCount(), 0);
}

TEST_F(NodeTest, CallbacksWaitOffStage)
{
    Ref<Node> node = Node::create();
    int calls = 0;
    node->scheduleOnce([&](float) { ++calls; }, 1);
    wait(2);
    EXPECT_EQ(calls, 0);
    scene->addChild(node);
    wait(0.9f);
    EXPECT_EQ(calls, 0);
    wait(0.2f);
    EXPECT_EQ(calls, 1);
}
