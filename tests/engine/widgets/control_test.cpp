#include "engine/widgets/control.h"

#include "tests/engine/widgets/stage.h"

namespace engine
{

namespace
{

struct Counting : Control {
    int layouts = 0;
    Counting() { setIgnoreAnchor(false); }
    void needsLayout() override { ++layouts; }
};

using ControlTest = Stage;

} // namespace

TEST_F(ControlTest, ConstructorDecidesAboutTheAnchorAndASetSizeStays)
{
    Counting* control = new Counting;
    control->setContentSize({200, 100});
    EXPECT_TRUE(control->init());
    control->autorelease();
    EXPECT_FALSE(control->isIgnoringAnchor());
    EXPECT_EQ(control->getBoundingBox(), Rect(-100, -50, 200, 100));
    EXPECT_EQ(make<Counting>()->getContentSize(), director()->getWinSize());
}

TEST_F(ControlTest, EveryChangeOfAFlagLaysOutAgain)
{
    Counting* control = make<Counting>();
    control->setEnabled(false);
    control->setHighlighted(true);
    control->setSelected(true);
    EXPECT_EQ(control->layouts, 3);
}

TEST_F(ControlTest, HandlersGetOneEventAtATime)
{
    Control* control = Control::create();
    std::vector<unsigned> all, taps;
    control->addHandler([&](Control*, unsigned event) { all.push_back(event); }, 255);
    control->addHandler([&](Control*, unsigned event) { taps.push_back(event); }, ControlEvent::touchUpInside);
    control->sendEvents(ControlEvent::touchDown | ControlEvent::dragExit);
    control->sendEvents(ControlEvent::touchUpInside);
    EXPECT_EQ(all, (std::vector<unsigned>{1, 16, 32}));
    EXPECT_EQ(taps, (std::vector<unsigned>{32}));
}

TEST_F(ControlTest, HandlerMayRemoveTheControl)
{
    Control* control = Control::create();
    scene->addChild(control);
    int others = 0;
    control->addHandler([](Control* c, unsigned) { c->removeFromParent(); }, ControlEvent::touchDown);
    control->addHandler([&](Control*, unsigned) { ++others; }, 255);
    control->sendEvents(ControlEvent::touchDown);
    EXPECT_EQ(others, 0);
}

} // namespace engine
