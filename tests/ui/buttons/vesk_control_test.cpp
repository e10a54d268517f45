#include "ui/buttons/vesk_control.h"

#include "engine/widgets/scroll_view.h"
#include "tests/ui/screen.h"
#include "ui/buttons/rounded_button.h"
#include "ui/buttons/vesk_shift_button_cc.h"

class VeskControlTest : public Screen
{
protected:
    VeskControlTest() {}

    void SetUp() override
    {
        Screen::SetUp();
        control = VeskControl::create();
        control->setContentSize({100, 100});
        put(control, {500, 500});
        control->addHandler([this](Control*, unsigned event) { events += std::to_string(event) + " "; }, 255);
        control->touchUpInsideBlock = [this] { events += "block"; };
    }

    VeskControl* control = nullptr;
    std::string events;
};

TEST_F(VeskControlTest, TellsWhatTheFingerDoes)
{
    struct {
        std::vector<Vec2> way;
        const char* events;
    } cases[] = {
        {{{460, 500}}, "1 32 block"},
        {{{460, 500}, {480, 500}, {700, 500}, {710, 500}, {500, 500}}, "1 2 16 4 8 32 block"},
        {{{460, 500}, {700, 500}}, "1 16 64 "},
        {{{460, 500}, {430, 500}}, "1 2 32 block"},
        {{{440, 500}}, ""},
    };
    for (auto& c : cases) {
        events.clear();
        press(c.way[0]);
        for (size_t i = 1; i < c.way.size(); ++i) moveTo(c.way[i]);
        lift();
        EXPECT_EQ(events, c.events);
        EXPECT_FALSE(control->isHighlighted());
    }
    events.clear();
    press({500, 500});
    cancel();
    EXPECT_EQ(events, "1 128 ");
}

TEST_F(VeskControlTest, OneOfTwoFingersCounts)
{
    press({480, 500}, 1);
    press({520, 500}, 2);
    lift(1);
    lift(2);
    EXPECT_EQ(events, "1 1 32 block");
}

TEST_F(VeskControlTest, ReactsOnlyWhereItCanBeSeen)
{
    control->setEnabled(false);
    tap({500, 500});
    control->setEnabled(true);
    scene->setVisible(false);
    tap({500, 500});
    scene->setVisible(true);
    EXPECT_EQ(events, "");

    auto* list = ScrollView::create();
    list->setContentSize({200, 50});
    put(list, {400, 500});
    list->setInnerContainerSize({200, 400});
    Ref<VeskControl> keep = control;
    control->removeFromParent(false);
    control->setPosition(100, 350);
    list->addChild(control);
    Vec2 center = control->convertToWorldSpace({50, 50});
    tap(center - Vec2(0, 40));
    EXPECT_EQ(events, "") << "cut off by the list's edge";
    tap(center + Vec2(0, 10));
    EXPECT_EQ(events, "1 32 block");
}

TEST_F(VeskControlTest, MayBeRemovedByItsOwnHandler)
{
    control->addHandler([](Control* sender, unsigned) { sender->removeFromParent(); }, ControlEvent::touchUpInside);
    tap({500, 500});
    EXPECT_EQ(events, "1 32 ");
}

// --- The buttons built on it

using RoundedButtonTest = Screen;

static int countAt(const Node* node, int z)
{
    auto& children = node->getChildren();
    return int(std::count_if(children.begin(), children.end(), [z](auto& c) { return c->getLocalZOrder() == z; }));
}

TEST_F(RoundedButtonTest, DarkensWhilePressed)
{
    for (bool clip : {false, true})
        for (bool darkens : {false, true}) {
            auto* button = put(RoundedButton::create({200, 100}, 20, Color::red, clip, darkens), {500, 500});
            Node* content = clip ? button->getChildren()[0].get() : button;
            press({500, 500});
            EXPECT_EQ(countAt(content, 5), darkens);
            moveTo({900, 500});
            EXPECT_EQ(countAt(content, 5), 0);
            lift();
            button->removeFromParent();
        }
}

TEST_F(RoundedButtonTest, ReplacesItsContent)
{
    for (bool clip : {false, true}) {
        auto* button = put(RoundedButton::create({200, 100}, 20, Color::red, clip, true), {500, 500});
        Node* content = clip ? button->getChildren()[0].get() : button;
        for (const char* title : {"Please ask a grown-up", "OK"}) {
            button->setTitle(title, "fonts/OpenSans-Bold.ttf", 60, Color::black);
            button->setBackgroundImage(picture(20, 20));
            button->removeBackgroundImage();
            button->setBackgroundImage(picture(30, 30));
            EXPECT_EQ(button->getTitleString(), title);
            EXPECT_EQ(countAt(content, 4), 1);
            EXPECT_EQ(countAt(content, 2), 1);
        }
        button->setTitleWithSystemFont("1", 60, Color::black);
        EXPECT_EQ(countAt(content, 4), 1);
    }
}

using VeskShiftButtonCCTest = Screen;

TEST_F(VeskShiftButtonCCTest, FaceAndTitleDropOntoTheSide)
{
    auto* button =
        put(VeskShiftButtonCC::create({300, 100}, 0, 10, Color::red, Color::black, Color::black), {500, 500});
    int pressed = 0;
    button->addPressedCallback({});
    button->addPressedCallback([&] { pressed += 10; });
    button->addPressedCallback([&] { ++pressed; });
    button->setTitle("OK");
    auto heights = [button] {
        std::string heights;
        for (auto& child : button->getChildren()) heights += std::to_string(int(child->getPositionY())) + " ";
        return heights;
    };
    EXPECT_EQ(heights(), "45 55 55 ");
    press({500, 500});
    EXPECT_EQ(heights(), "45 45 45 ");
    lift();
    EXPECT_EQ(heights(), "45 55 55 ");
    EXPECT_EQ(pressed, 1);

    button->setTouchStatus(false);
    tap({500, 500});
    button->setTouchStatus(true);
    button->setEnabled(false);
    tap({500, 500});
    EXPECT_EQ(pressed, 1);
    EXPECT_EQ(button->getOpacity(), 76);
}
