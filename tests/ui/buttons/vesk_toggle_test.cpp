#include "ui/buttons/vesk_toggle.h"

#include "engine/widgets/scroll_view.h"
#include "tests/ui/screen.h"
#include "ui/buttons/vesk_switch_button.h"

using VeskToggleTest = Screen;

TEST_F(VeskToggleTest, FlipsByTapAndTells)
{
    auto* toggle = put(VeskToggle::create(), {500, 500});
    VeskToggle::Property property;
    property.offImage = picture(200, 100);
    property.onTitle = property.offTitle = "Please ask a grown-up";
    property.offTitleAlignment = 0;
    property.maxTitleWidth = 150;
    std::string told;
    toggle->drawWithProperty(property, [&](bool on) { told += on ? "1" : "0"; });
    auto title = [toggle] { return toggle->getChildren().back()->getBoundingBox(); };
    EXPECT_NEAR(title().minX(), 20, 0.1f);
    EXPECT_NEAR(title().size.width, 150, 0.1f);

    tap({500, 500});
    EXPECT_NEAR(title().midX(), 100, 0.1f);
    tap({500, 500});
    press({500, 500});
    moveTo({900, 500});
    lift();
    toggle->setStatus(true);
    EXPECT_EQ(told, "10");
    EXPECT_TRUE(toggle->isEnable());
}

TEST_F(VeskToggleTest, RadioOnlyTurnsOn)
{
    auto* radio = put(VeskRadio::create(), {500, 500});
    std::string told;
    radio->drawWithProperty({picture(100, 100), picture(100, 100)}, [&](bool on) { told += on ? "1" : "0"; });
    tap({500, 500});
    tap({500, 500});
    EXPECT_EQ(told, "11");
    EXPECT_TRUE(radio->isEnable());
}

class VeskSwitchButtonTest : public Screen
{
protected:
    VeskSwitchButton* createSwitch()
    {
        auto* button = VeskSwitchButton::create(picture(100, 60), picture(100, 60));
        button->addEventListener([this](VeskSwitchButton* sender, VeskSwitchButton::EventType event) {
            EXPECT_EQ(sender->isSelected(), event == VeskSwitchButton::ON);
            told += event == VeskSwitchButton::ON ? "1" : "0";
        });
        return button;
    }

    std::string told;
};

TEST_F(VeskSwitchButtonTest, FlipsWhereverTheFingerGoes)
{
    auto* button = put(createSwitch(), {500, 500});
    tap({500, 500});
    press({500, 500});
    moveTo({900, 500});
    lift();
    button->setSelected(true);
    EXPECT_EQ(told, "10");
    tap({600, 600});
    EXPECT_EQ(told, "10");
}

TEST_F(VeskSwitchButtonTest, ScrollingAListFlipsNothing)
{
    auto* list = ScrollView::create();
    list->setContentSize({400, 400});
    put(list, {300, 300});
    list->setInnerContainerSize({400, 1200});
    auto* button = createSwitch();
    button->setPosition(Vec2(200, 1000));
    list->addChild(button);
    press({500, 500});
    moveTo({500, 650}, 10);
    frames(0.3f); // the list stays there
    lift();
    EXPECT_EQ(told, "");
    tap(button->convertToWorldSpace({50, 30}));
    EXPECT_EQ(told, "1");
}

TEST_F(VeskSwitchButtonTest, TitleOfEachStateFits)
{
    auto* button = createSwitch();
    button->setTitle("OFF", "very much on", 40, {60, 40}, "fonts/OpenSans-Bold.ttf", Color::black, Color::red);
    button->setTitleOffset({10, 0}, {-10, 0});
    for (auto [on, text, x] : {std::tuple(false, "OFF", 60.f), {true, "very much on", 40.f}, {false, "OFF", 60.f}}) {
        button->setSelected(on);
        Label* title = nullptr;
        for (Node* child : button->getDrawnChildren())
            if (auto* label = dynamic_cast<Label*>(child)) title = label;
        ASSERT_TRUE(title);
        EXPECT_EQ(title->getString(), text);
        EXPECT_EQ(title->getPosition(), Vec2(x, 30));
        EXPECT_LE(title->getBoundingBox().size.width, 60);
    }
}
