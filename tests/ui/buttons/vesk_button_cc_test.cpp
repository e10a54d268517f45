#include "ui/buttons/vesk_button_cc.h"

#include "gamekit/buttons/vesk_button_cc.h"
#include "tests/ui/screen.h"

static constexpr char kBold[] = "fonts/OpenSans-Bold.ttf";

using VeskButtonCCTest = Screen;

TEST_F(VeskButtonCCTest, TitleFitsBetweenItsMargins)
{
    auto* button = VeskButtonCC::createRoundedButton({200, 80}, Color::red, -1);
    button->setTitle("OK", kBold, 40, Color::black, 20);
    EXPECT_EQ(button->getTitleFontSize(), 40);
    button->setTitle("Please ask a grown-up", kBold, 40, Color::black, 20);
    EXPECT_NEAR(button->getTitleRenderer()->getContentSize().width, 160, 1);
    EXPECT_EQ(button->getContentSize(), Size(200, 80));

    auto* plain = VeskButtonCC::createButton();
    for (const char* title : {"Please ask a grown-up", "OK", "Please"}) {
        plain->setTitle(title, kBold, 40, Color::black);
        EXPECT_EQ(plain->getTitleFontSize(), 40) << title;
    }
}

TEST_F(VeskButtonCCTest, WhichFontTitlesGet)
{
    struct {
        const char *language, *title;
        bool system;
    } cases[] = {{"zh-Hans", "开始", true}, {"en", "开始", true}, {"ko", "开始", false}, {"zh-Hans", "OK", false}};
    for (auto& c : cases) {
        setLanguage(c.language);
        auto* button = VeskButtonCC::createButton();
        button->setTitle(c.title, kBold, 40, Color::black);
        EXPECT_EQ(button->getTitleRenderer()->hasSystemFont(), c.system) << c.language << c.title;
        auto* kit = HalvoGameCommon::VeskButtonCC::createButton();
        kit->setTitle(c.title, kBold, 40, Color::black);
        EXPECT_FALSE(kit->getTitleRenderer()->hasSystemFont());
    }
}

TEST_F(VeskButtonCCTest, SlimDigitsLookCentred)
{
    auto* button = VeskButtonCC::createRoundedButton({200, 80}, Color::red, 10);
    button->setTitleOffset({0, 5});
    for (auto [title, x] : {std::pair("11", 96.f), {"12", 100.f}}) {
        button->setTitle(title, kBold, 40, Color::black);
        EXPECT_EQ(button->getTitleRenderer()->getPosition(), Vec2(x, 45)) << title;
    }
}

TEST_F(VeskButtonCCTest, LooksLikeItsState)
{
    auto* button = put(VeskButtonCC::createRoundedButton({200, 80}, Color::red, 10), {500, 500});
    button->setTitle("OK", kBold, 40, Color::black);
    button->setTitleHighlightColor(Color::yellow);
    button->setTitleModeOffset({1, 0}, {2, 0}, {3, 0});
    auto look = [button] {
        return std::to_string(int(button->getTitleRenderer()->getPositionX()) - 100) +
               (button->getTitleColor() == Color::yellow ? " yellow" : " black") +
               (button->getChildrenCount() > 1 ? " dark" : "");
    };
    std::string told;
    button->addSelectedBlock([&](bool selected) { told += selected ? "1" : "0"; });
    press({500, 500});
    EXPECT_EQ(look(), "2 yellow dark");
    lift();
    EXPECT_EQ(look(), "1 black");
    button->setEnabled(false);
    EXPECT_EQ(look(), "3 black dark");
    button->setEnabled(true);
    EXPECT_EQ(look(), "1 black");
    EXPECT_EQ(told, "");
    button->setSelected(true);
    EXPECT_EQ(look(), "2 yellow dark");
    button->setHighlightColor(Color::blue);
    EXPECT_EQ(look(), "2 yellow");
    button->setSelected(false);
    EXPECT_EQ(told, "10");
}

TEST_F(VeskButtonCCTest, LastPressedBlockRunsAfterATap)
{
    auto* button = put(VeskButtonCC::createImageButton(picture(100, 100)), {500, 500});
    int pressed = 0;
    button->addPressedBlock([&] { pressed += 10; });
    button->addPressedBlock([&] { ++pressed; });
    press({500, 500});
    EXPECT_EQ(pressed, 0);
    lift();
    press({500, 500});
    moveTo({800, 500});
    lift();
    EXPECT_EQ(pressed, 1);
}
