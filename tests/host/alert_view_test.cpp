#include "host/alert_view.h"

#include <gtest/gtest.h>

#include "host/test_host.h"

class AlertViewTest : public testing::Test
{
protected:
    ~AlertViewTest() override { director->reset(); }

    std::string show(const std::string& title, const std::string& button1, const std::string& button2 = "",
                     const std::string& button3 = "")
    {
        return host.showNativeAlert(title, "Message", button1, button2, button3,
                                    [this](auto& id, int button) { pressed.emplace_back(id, button); });
    }
    void tap(Vec2 point)
    {
        auto dispatcher = director->getEventDispatcher();
        auto touch = Touch::create(0, point);
        dispatcher->dispatchTouches(EventDispatcher::Phase::began, {touch});
        dispatcher->dispatchTouches(EventDispatcher::Phase::ended, {touch});
        director->getScheduler()->runQueued();
    }
    // The middle of the newest alert's button.
    Vec2 button(int index)
    {
        Node* node = AlertView::getAlerts().back().dialog->getChildByTag(index);
        return node->convertToWorldSpace(node->getChildren()[0]->getPosition());
    }

    Director* director = Director::getInstance();
    TestHost host;
    std::vector<std::pair<std::string, int>> pressed;
};

TEST_F(AlertViewTest, EachAlertReportsItsOwnButtonAfterItsIdIsKnown)
{
    std::string first = show("First", "Yes", "", "No"), second = show("Second", "OK");
    EXPECT_NE(first, second);
    tap({1, 1}); // beside the buttons
    EXPECT_EQ(AlertView::getAlerts().size(), 2u);
    tap(button(0));
    EXPECT_EQ(pressed, (decltype(pressed){{second, 0}}));
    tap(button(2));
    EXPECT_EQ(pressed.back(), std::pair(first, 2));
    EXPECT_FALSE(director->getOverlay());
}

TEST_F(AlertViewTest, TheSameNewsShowsOnceAndAnswersAllWhoToldIt)
{
    std::string id = show("Disk full", "OK");
    EXPECT_EQ(show("Disk full", "OK"), id);
    EXPECT_EQ(AlertView::getAlerts().size(), 1u);
    tap(button(0));
    EXPECT_EQ(pressed, (decltype(pressed){{id, 0}, {id, 0}}));
    EXPECT_FALSE(director->getOverlay());
}

TEST_F(AlertViewTest, OnlyAButtonLooksPressed)
{
    show("Saved", "OK");
    auto press = [&](Vec2 point) {
        director->getEventDispatcher()->dispatchTouches(EventDispatcher::Phase::began, {Touch::create(0, point)});
        std::vector<int> seeThrough;
        for (Node* part : AlertView::getAlerts().back().dialog->getChildren())
            if (part->getOpacity() < 255) seeThrough.push_back(part->getTag());
        director->getEventDispatcher()->dispatchTouches(EventDispatcher::Phase::cancelled, {Touch::create(0, point)});
        return seeThrough;
    };
    EXPECT_EQ(press({1, 1}), std::vector<int>());
    EXPECT_EQ(press(button(0)), std::vector{0});
}

TEST_F(AlertViewTest, KeepsTouchesFromTheSceneAndOutlivesIt)
{
    int touches = 0;
    auto scene = Scene::create();
    auto listener = TouchListener::create();
    listener->onTouchBegan = [&](Touch*) { return ++touches > 0; };
    director->getEventDispatcher()->addListener(listener, scene);
    director->runScene(scene);
    director->runFrame(0);
    show("Saved", "OK");
    tap({1, 1});
    EXPECT_EQ(touches, 0);
    director->replaceScene(Scene::create());
    director->runFrame(0);
    ASSERT_EQ(AlertView::getAlerts().size(), 1u);
    tap(button(0));
    EXPECT_EQ(pressed.size(), 1u);
}

TEST_F(AlertViewTest, AnAlertWithoutButtonsClosesByATap)
{
    show("Nothing to press", "");
    tap({1, 1});
    EXPECT_EQ(pressed.size(), 1u);
}

TEST_F(AlertViewTest, ALongTextStaysOnTheScreen)
{
    std::string text;
    for (int i = 0; i < 200; ++i) text += "many words ";
    host.showNativeAlert("Title", text, "OK", "Later", "Never", {});
    Size screen = director->getWinSize();
    for (int i = 0; i < 3; ++i) EXPECT_TRUE(Rect({}, screen).contains(button(i)));
}
