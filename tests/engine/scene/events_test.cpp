#include "engine/scene/one_finger_listener.h"
#include "tests/engine/scene/stage.h"

class EventsTest : public SceneStage
{
protected:
    TouchListener* listen(Node* node, std::string name, bool claims = true, bool swallows = true)
    {
        auto* listener = TouchListener::create();
        listener->setSwallowTouches(swallows);
        listener->onTouchBegan = [this, name, claims](Touch*) {
            story += name + " ";
            return claims;
        };
        listener->onTouchMoved = [this, name](Touch*) { story += name + "> "; };
        listener->onTouchEnded = [this, name](Touch*) { story += name + ". "; };
        dispatcher()->addListener(listener, node);
        return listener;
    }
    Node* add(Node* parent, int z = 0)
    {
        auto* node = Node::create();
        parent->addChild(node, z);
        return node;
    }
    EventDispatcher* dispatcher() { return director->getEventDispatcher(); }
    std::string told()
    {
        std::string now;
        now.swap(story);
        return now;
    }

    std::string story;
};

TEST_F(EventsTest, AsksFromFrontToBackUntilSwallowed)
{
    auto *back = add(scene), *front = add(scene, 1), *between = add(scene);
    auto *behindBack = add(back, -1), *inBack = add(back);
    listen(back, "back", false);
    listen(front, "front", false);
    listen(between, "between", true, false);
    listen(behindBack, "behind", false);
    listen(inBack, "child", true, true);
    tap({5, 5});
    EXPECT_EQ(told(), "front between child between. child. ");
    back->reorderChild(inBack, -2);
    tap({5, 5});
    EXPECT_EQ(told(), "front between back behind child between. child. ");
    back->setGlobalZOrder(1);
    tap({5, 5});
    EXPECT_EQ(told(), "back behind child child. ");
}

TEST_F(EventsTest, HiddenNodesHearButPausedAndOffStageOnesDont)
{
    Ref<Node> node = add(scene);
    listen(node, "n");
    node->setVisible(false);
    tap({});
    EXPECT_EQ(told(), "n n. ");
    dispatcher()->pauseListeners(node);
    tap({});
    EXPECT_EQ(told(), "");
    node->removeFromParent(); // with clean-up: listeners outlive it
    tap({});
    EXPECT_EQ(told(), "");
    scene->addChild(node); // entering resumes them
    tap({});
    EXPECT_EQ(told(), "n n. ");
}

TEST_F(EventsTest, APieceTakenOutAndPutBackInItsOwnTouchGoesOnBeingDragged)
{
    auto *tray = add(scene), *board = add(scene);
    Ref<Node> piece = add(tray);
    auto* listener = listen(piece, "p");
    listener->onTouchBegan = [&](Touch*) {
        piece->removeFromParent();
        board->addChild(piece);
        return true;
    };
    finger.press(7, {1, 1});
    finger.move(7, {5, 5});
    finger.release(7, {6, 6});
    EXPECT_EQ(told(), "p> p. ");
}

TEST_F(EventsTest, AHandlerMayRemoveEverything)
{
    auto *under = add(scene), *over = add(scene);
    listen(under, "under");
    auto* listener = listen(over, "over");
    listener->onTouchBegan = [&](Touch*) {
        dispatcher()->removeListeners(under);
        over->removeFromParent();
        return false;
    };
    tap({});
    EXPECT_EQ(told(), "");
    EXPECT_EQ(scene->getChildrenCount(), 1);
}

TEST_F(EventsTest, FingersAreNumberedFromZeroAgain)
{
    std::vector<int> ids;
    auto* all = AllTouchesListener::create();
    all->onTouchesBegan = [&](auto& touches) { ids.push_back(touches[0]->getId()); };
    dispatcher()->addListener(all, scene);
    finger.press(11, {});
    finger.press(12, {});
    finger.release(11, {});
    finger.press(13, {});
    finger.release(12, {});
    finger.release(13, {});
    finger.press(14, {});
    finger.release(14, {});
    EXPECT_EQ(ids, (std::vector<int>{0, 1, 0, 0}));
}

TEST_F(EventsTest, OneFingerIsFollowedUntilItIsLiftedLetGoOrLost)
{
    auto* listener = OneFingerListener::create();
    listener->onTouchBegan = [this](Touch* touch) {
        story += "( ";
        return touch->getLocation().x > 0; // no claim on those at the edge
    };
    listener->onTouchMoved = [this](Touch* touch) { story += std::to_string(int(touch->getLocation().x)) + " "; };
    listener->onTouchEnded = [this](Touch*) { story += ") "; };
    dispatcher()->addListener(listener, scene);

    finger.press(9, {}); // a palm
    finger.press(1, {5, 5});
    finger.press(2, {7, 7});
    finger.move(9, {1, 1});
    finger.move(2, {2, 2});
    finger.move(1, {6, 6});
    finger.release(2, {2, 2});
    finger.release(1, {6, 6});
    EXPECT_EQ(told(), "( ( 6 ) ");

    finger.press(1, {5, 5});
    listener->letGo();
    finger.move(1, {6, 6});
    finger.press(2, {7, 7});
    finger.release(1, {6, 6});
    finger.move(2, {8, 8});
    EXPECT_EQ(told(), "( ( 8 ");

    dispatcher()->setEnabled(false);
    finger.release(2, {8, 8});
    dispatcher()->setEnabled(true);
    tap({5, 5});
    EXPECT_EQ(told(), "( ) ");
}

TEST_F(EventsTest, KeysReachAllAndNeverNest)
{
    int calls = 0;
    for (int i = 0; i < 2; ++i) {
        auto* key = KeyListener::create();
        key->onKeyReleased = [&](Key k) {
            calls += k == Key::back;
            dispatcher()->dispatchKeyReleased(Key::back);
        };
        dispatcher()->addListener(key, scene);
    }
    dispatcher()->dispatchKeyReleased(Key::back);
    EXPECT_EQ(calls, 2);
}

TEST_F(EventsTest, WhatBeginsOrEndsWhileInputIsOffIsForgotten)
{
    listen(add(scene), "piece");
    finger.press(0, {5, 5});
    dispatcher()->setEnabled(false);
    finger.release(0, {5, 5});
    finger.press(0, {5, 5});
    dispatcher()->setEnabled(true);
    finger.move(0, {9, 9});
    finger.release(0, {9, 9});
    EXPECT_EQ(told(), "piece ");
    tap({5, 5});
    EXPECT_EQ(told(), "piece piece. ");
}
