#include "ui/text/vesk_ui_text.h"

#include "tests/ui/screen.h"

TEST(VeskUIText, DigitOneStandsFurtherLeft)
{
    struct {
        const char *font, *text;
        float left;
    } cases[] = {
        {"fonts/OpenSans-Bold.ttf", "11", 4},     {"fonts/OpenSans-Bold.ttf", "1", 4},
        {"fonts/OpenSans-Bold.ttf", "111", 0},    {"fonts/OpenSans-Bold.ttf", "1 ", 0},
        {"fonts/OpenDyslexic-Bold.otf", "11", 0}, {"Helvetica", "11", 0},
    };
    for (auto& c : cases) {
        auto* text = VeskUIText::create("5", c.font, 40);
        text->setPositionForOffset({100, 50});
        text->setString("11");
        text->setString(c.text);
        EXPECT_EQ(text->getPosition(), Vec2(100 - c.left, 50)) << c.font << " " << c.text;
    }
}
