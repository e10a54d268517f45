#include "engine/widgets/scroll_view.h"

#include "engine/action/actions.h"
#include "engine/widgets/button.h"
#include "tests/engine/widgets/stage.h"

namespace engine
{

namespace
{

// A list 400 high that shows a part of 1000 points, its corner at (100, 100).
class ScrollViewTest : public Stage
{
protected:
    using Direction = ScrollView::Direction;
    using Event = ScrollView::Event;

    ScrollView* list = nullptr;
    std::vector<Event> events;

    void SetUp() override
    {
        Stage::SetUp();
        list = ScrollView::create();
        list->setPosition(100, 100);
        list->setInnerContainerSize({600, 1000});
        list->setContentSize({600, 400});
        scene->addChild(list);
        list->setEventListener([this](ScrollView*, Event event) {
            if (event != Event::containerMoved && event != Event::scrolling) events.push_back(event);
        });
    }

    float y() const { return list->getInnerContainerPosition().y; }

    Widget* addItem(Vec2 inView, Size size = {200, 100})
    {
        Widget* item = Widget::create();
        item->setContentSize(size);
        item->setTouchEnabled(true);
        item->setPosition(inView - list->getInnerContainerPosition());
        item->setTouchEventListener([this](Widget*, TouchEvent event) { heard += "bmec"[int(event)]; });
        item->setClickListener([this](Widget*) { heard += " click"; });
        list->addChild(item);
        return item;
    }
    std::string heard;
};

} // namespace

TEST_F(ScrollViewTest, PercentAndSizes)
{
    EXPECT_EQ(y(), -600) << "shows the top";
    struct {
        float percent, y;
    } cases[] = {{0, -600}, {50, -300}, {100, 0}, {270, 1020}};
    for (auto& c : cases) {
        list->jumpToPercent(c.percent);
        EXPECT_FLOAT_EQ(y(), c.y);
        frames(1);
        EXPECT_FLOAT_EQ(y(), c.y) << "stays there";
    }
    list->setInnerContainerSize({600, 100});
    EXPECT_EQ(list->getInnerContainerSize(), Size(600, 400));
    EXPECT_EQ(y(), 0);

    list->setDirection(Direction::horizontal);
    list->setInnerContainerSize({1000, 400});
    list->jumpToPercent(25);
    EXPECT_EQ(list->getInnerContainerPosition(), Vec2(-100, 0));
}

TEST_F(ScrollViewTest, ChildrenAreTheContainers)
{
    Node* child = Node::create();
    list->addChild(child, 3, 7);
    EXPECT_EQ(child->getParent(), list->getInnerContainer());
    EXPECT_EQ(list->getChildByTag(7), child);
    EXPECT_EQ(list->getChildrenCount(), 1);
    list->removeAllChildren();
    EXPECT_EQ(list->getChildrenCount(), 0);
    EXPECT_TRUE(list->getInnerContainer()->isRunning());
}

TEST_F(ScrollViewTest, WhatItHoldsFadesWithIt)
{
    Node* child = Node::create();
    list->addChild(child);
    list->setOpacity(100);
    EXPECT_EQ(child->getShownColor().a, 100);
}

TEST_F(ScrollViewTest, ListenersArePausedThroughTheChildLists)
{
    addItem({100, 200});
    std::function<void(Node*)> pause = [&](Node* node) {
        director()->getEventDispatcher()->pauseListeners(node);
        for (auto& child : node->getChildren()) pause(child);
    };
    pause(scene);
    press({200, 300});
    moveTo({200, 400});
    lift();
    EXPECT_EQ(heard, "");
    EXPECT_EQ(y(), -600);
}

TEST_F(ScrollViewTest, ScrollsByItselfAndSaysWhenItEnds)
{
    list->scrollToPercent(100, 0.5f, true);
    frames(0.25f);
    EXPECT_GT(y(), -300) << "attenuated: the greater part first";
    EXPECT_TRUE(events.empty());
    frames(0.3f);
    EXPECT_EQ(y(), 0);
    EXPECT_EQ(events, std::vector{Event::autoScrollEnded});

    list->scrollToPercent(0, 0.5f, false);
    frames(0.25f);
    EXPECT_NEAR(y(), -300, 1);
    press({200, 200});
    EXPECT_FALSE(list->isAutoScrolling()) << "a press stops it";
}

TEST_F(ScrollViewTest, FollowsAFingerAndCoasts)
{
    press({200, 200});
    moveTo({250, 300}, 5);
    EXPECT_FLOAT_EQ(y(), -500);
    EXPECT_EQ(list->getInnerContainerPosition().x, 0);
    EXPECT_EQ(events, std::vector{Event::dragBegan});
    lift();
    frames(0.2f);
    float coasted = y();
    EXPECT_GT(coasted, -450);
    press({200, 200});
    frames(0.2f);
    EXPECT_EQ(y(), coasted);
    moveTo({200, 240}, 5);
    frames(0.3f); // rests before it is lifted
    lift();
    float released = y();
    frames(0.2f);
    EXPECT_EQ(y(), released);
}

TEST_F(ScrollViewTest, CoastsAsFarHoweverOftenAFingerReports)
{
    float ways[2];
    for (int reports : {1, 16}) {
        list->jumpToTop();
        press({200, 150});
        for (int i = 1; i <= 6; ++i) {
            frame();
            for (int k = 1; k <= reports; ++k) report({200, 150 + 20 * (float(i - 1) + float(k) / float(reports))});
        }
        lift();
        float released = y();
        frames(0.2f);
        ways[reports > 1] = y() - released;
    }
    EXPECT_GT(ways[0], 100);
    EXPECT_NEAR(ways[1], ways[0], 5);
}

TEST_F(ScrollViewTest, EndsHoldOrGiveWay)
{
    for (bool bounces : {false, true}) {
        list->setBounceEnabled(bounces);
        list->jumpToTop();
        press({200, 400});
        moveTo({200, 200}, 4);
        frames(0.3f);
        if (bounces)
            EXPECT_LT(y(), -650);
        else
            EXPECT_EQ(y(), -600);
        lift();
        frames(1);
        EXPECT_EQ(y(), -600);

        press({200, 120});
        moveTo({200, 480}, 4);
        lift(); // a fling to the other end
        frames(4);
        EXPECT_EQ(y(), 0);
        EXPECT_FALSE(list->isAutoScrolling());
    }
}

TEST_F(ScrollViewTest, AQuickTouchTapsAnItemThoughItSlipsFarther)
{
    constexpr float kLong = 0.6f;
    struct {
        const char* what;
        std::vector<Vec2> moves;
        float rest; // before it is lifted
        const char* heard;
        float scrolled;
    } cases[] = {
        {"wobbles", {{215, 318}, {190, 290}}, kLong, "bmme click", 0},
        {"sideways on the item", {{260, 300}}, kLong, "bme click", 0},
        {"slips by 4 mm", {{200, 315}, {200, 340}}, 0, "bmme click", 19},
        {"drags as far", {{200, 315}, {200, 340}}, kLong, "bmmc", 19},
        {"drags farther", {{200, 345}}, 0, "bmc", 24},
        {"drags and returns", {{200, 345}, {200, 300}}, 0, "bmmc", -21},
    };
    for (auto& c : cases) {
        list->jumpToPercent(50);
        heard.clear();
        Widget* item = addItem({100, 200});
        press({200, 300});
        for (Vec2 to : c.moves) moveTo(to);
        frames(c.rest);
        EXPECT_FLOAT_EQ(y(), -300 + c.scrolled) << c.what;
        lift();
        EXPECT_EQ(heard, c.heard) << c.what;
        EXPECT_FALSE(item->isHighlighted()) << c.what;
        EXPECT_TRUE(!heard.ends_with("click") || !list->isAutoScrolling()) << c.what;
        item->removeFromParent();
    }
}

TEST_F(ScrollViewTest, WhereNearlyAllFitsASlowTouchTapsToo)
{
    list->setBounceEnabled(true);
    for (float hidden : {0, 35}) {
        list->setInnerContainerSize({600, 400 + hidden});
        addItem({100, 200});
        heard.clear();
        press({200, 300});
        moveTo({200, 340}, 60);
        lift();
        EXPECT_TRUE(heard.ends_with("e click")) << heard;
    }
}

TEST_F(ScrollViewTest, ATapOnARunningListOnlyStopsIt)
{
    addItem({100, 200}, {200, 3000});
    list->scrollToPercent(100, 0.5f, false);
    frames(0.25f);
    tap({200, 300});
    EXPECT_EQ(heard, "");
    EXPECT_FALSE(list->isAutoScrolling());

    heard.clear();
    list->scrollToPercent(100, 10, false); // hardly moves
    frames(0.1f);
    tap({200, 300});
    EXPECT_EQ(heard, "be click");

    heard.clear();
    list->jumpToPercent(20);
    frame();
    tap({200, 300});
    EXPECT_EQ(heard, "be click");

    heard.clear();
    list->setTouchEnabled(false);
    list->getInnerContainer()->runAction(act::moveTo(0.5f, {0, -600}));
    frames(0.25f);
    tap({200, 300});
    EXPECT_EQ(heard, "") << "an action moves it";
}

TEST_F(ScrollViewTest, AHandThatRestsOnAnItemWhileTheOtherOneScrollsTapsNothing)
{
    addItem({100, 200});
    press({200, 300}, 1);
    press({350, 200});
    moveTo({350, 300}, 10);
    lift();
    lift(1);
    EXPECT_EQ(heard, "bc");
}

TEST_F(ScrollViewTest, EveryMoveCountsOnce)
{
    // Each of them reports the finger, and so does the list's own listener.
    for (int i = 0; i < 2; ++i) addItem({100, 100})->setSwallowTouches(false);
    press({200, 200});
    moveTo({200, 230});
    EXPECT_FLOAT_EQ(y(), -591) << "leaps";
    moveTo({200, 300}, 10);
    EXPECT_FLOAT_EQ(y(), -521);
    moveTo({200, 250});
    EXPECT_FLOAT_EQ(y(), -571);
}

TEST_F(ScrollViewTest, OtherNodesStopTheDragOnlyWhenTheySwallow)
{
    Node* card = Node::create();
    list->addChild(card);
    auto* listener = TouchListener::create();
    listener->onTouchBegan = [](Touch*) { return true; };
    director()->getEventDispatcher()->addListener(listener, card);
    for (bool swallows : {true, false}) {
        listener->setSwallowTouches(swallows);
        list->jumpToTop();
        press({200, 200});
        moveTo({200, 300});
        lift();
        EXPECT_EQ(y() > -600, !swallows);
    }
}

TEST_F(ScrollViewTest, ItemsCutOffTakeNoTouch)
{
    addItem({100, 380});
    tap({200, 490});
    EXPECT_EQ(heard, "be click");
    tap({200, 510});
    EXPECT_EQ(heard, "be click");
    list->setClippingEnabled(false);
    tap({200, 510});
    EXPECT_EQ(heard, "be clickbe click");
}

TEST_F(ScrollViewTest, WithoutTouchChildrenAndCodeStillWork)
{
    list->setTouchEnabled(false);
    addItem({100, 200});
    press({200, 300});
    moveTo({200, 340});
    lift();
    EXPECT_EQ(heard, "bme click");
    EXPECT_EQ(y(), -600);

    int moved = 0;
    list->setEventListener([&](ScrollView*, Event event) { moved += event == Event::containerMoved; });
    list->getInnerContainer()->runAction(act::moveTo(0.1f, {0, -100}));
    frames(0.2f);
    EXPECT_EQ(y(), -100);
    EXPECT_GT(moved, 3) << "whatever moves the container";
}

TEST_F(ScrollViewTest, ListenerMayCorrectThePosition)
{
    list->setBounceEnabled(true);
    int calls = 0;
    list->setEventListener([&](ScrollView* view, Event event) {
        if (event != Event::containerMoved) return;
        ++calls;
        if (view->getInnerContainerPosition().y < -620) view->setInnerContainerPosition({0, -620 - float(calls % 2)});
    });
    press({200, 450});
    moveTo({200, 150}, 3);
    EXPECT_GE(y(), -621);
    EXPECT_LE(calls, 3);
}

TEST_F(ScrollViewTest, LatestFingerDragsAndNoFingerIsLost)
{
    list->jumpToPercent(50);
    press({200, 200}, 0);
    press({300, 200}, 1);
    moveTo({200, 250}, 1, 0);
    EXPECT_EQ(y(), -300);
    moveTo({300, 250}, 1, 1);
    EXPECT_EQ(y(), -250);

    // The list is switched off in the middle of it all.
    list->setTouchEnabled(false);
    lift(0);
    lift(1);
    list->setTouchEnabled(true);
    press({200, 200});
    moveTo({200, 250});
    EXPECT_EQ(y(), -200);
}

// A strip in a list: whichever the first move suits takes the drag.
TEST_F(ScrollViewTest, NestedViewsShareADrag)
{
    struct Shared : ScrollView {
        Shared *outer = nullptr, *inner = nullptr;
        bool active = false;
        int inertias = 0;

        void handlePress(Touch* touch) override
        {
            active = false;
            ScrollView::handlePress(touch);
            EXPECT_TRUE(moves_.empty());
        }
        void handleMove(Touch* touch) override
        {
            Vec2 d;
            ASSERT_TRUE(getMove(touch, d));
            if (moves_.empty())
                active = inner ? !inner->active : std::abs(d.x) > std::abs(d.y);
            else
                EXPECT_NEAR(moves_.back().seconds, 1 / 60.f, 1e-4);
            drag(active ? d : Vec2());
        }
        void startInertia(Vec2 velocity) override
        {
            if (active) ++inertias;
            if (active) ScrollView::startInertia(velocity);
        }
        void interceptTouchEvent(TouchEvent event, TouchedItem* sender, Touch* touch) override
        {
            if (outer && !active) Widget::interceptTouchEvent(event, sender, touch);
            ScrollView::interceptTouchEvent(event, sender, touch);
        }
    };
    for (bool sideways : {true, false}) {
        Shared* outer = make<Shared>();
        outer->setContentSize({600, 400});
        outer->setInnerContainerSize({600, 1000});
        outer->setPosition(1000, 100);
        scene->addChild(outer);
        Shared* strip = make<Shared>();
        strip->setDirection(Direction::horizontal);
        strip->setContentSize({600, 200});
        strip->setInnerContainerSize({1800, 200});
        strip->setPosition(0, 700);
        strip->setPropagateTouchEvents(true);
        outer->addChild(strip);
        outer->inner = strip;
        strip->outer = outer;
        Button* tile = Button::create();
        tile->setContentSize({500, 200});
        tile->setPosition(300, 100);
        strip->addChild(tile);

        press({1300, 300});
        moveTo(sideways ? Vec2(1100, 300) : Vec2(1300, 500), 4);
        EXPECT_FALSE(tile->isHighlighted());
        lift();
        EXPECT_EQ(strip->getInnerContainerPosition().x < -100, sideways);
        EXPECT_EQ(outer->getInnerContainerPosition().y > -500, !sideways);
        EXPECT_EQ(strip->inertias, int(sideways));
        EXPECT_EQ(outer->inertias, int(!sideways));
        outer->removeFromParent();
    }
}

} // namespace engine
