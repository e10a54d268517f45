#include "engine/widgets/control.h"

#include "engine/widgets/control_button.h"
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

class ControlTest : public Stage
{
protected:
    ControlButton* addButton()
    {
        ControlButton* button = ControlButton::create("Correct", "", 50);
        button->setPreferredSize({200, 100});
        button->setPosition(500, 500);
        scene->addChild(button);
        return button;
    }
};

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
    ControlButton* button = addButton();
    std::vector<unsigned> all, taps;
    button->addHandler([&](Control*, unsigned event) { all.push_back(event); }, 255, this);
    button->addHandler([&](Control*, unsigned event) { taps.push_back(event); }, ControlEvent::touchUpInside);
    press({500, 500});
    moveTo({510, 500});
    moveTo({800, 500});
    moveTo({810, 500});
    moveTo({500, 500});
    lift();
    EXPECT_EQ(all, (std::vector<unsigned>{1, 2, 16, 4, 8, 32}));
    EXPECT_EQ(taps, (std::vector<unsigned>{32}));

    all.clear();
    button->removeHandlers(this, ControlEvent::touchDown);
    press({500, 500});
    moveTo({800, 500});
    lift();
    EXPECT_EQ(all, (std::vector<unsigned>{16, 64}));
}

TEST_F(ControlTest, HandlerMayRemoveTheControlOnTouchDown)
{
    ControlButton* button = addButton();
    int others = 0;
    button->addHandler([](Control* c, unsigned) { c->removeFromParent(); }, ControlEvent::touchDown);
    button->addHandler([&](Control*, unsigned) { ++others; }, 255);
    tap({500, 500});
    frame();
    EXPECT_EQ(others, 0);
}

} // namespace engine
