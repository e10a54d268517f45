#include "gamekit/buttons/vesk_push_button_v2.h"

#include "tests/ui/screen.h"

using VeskPushButtonV2Test = Screen;

TEST_F(VeskPushButtonV2Test, WhereverTheFingerWandersTheTapCounts)
{
    auto* button = put(HalvoGameCommon::VeskPushButtonV2::create(), {500, 500});
    HalvoGameCommon::VeskPushButtonV2::Property property;
    property.normalImage = picture(120, 80);
    property.preferredWidth = 300;
    std::string told;
    button->drawWithProperty("5", property, [&](const std::string& title) { told += title; });
    EXPECT_EQ(button->getContentSize(), Size(300, 80));

    press({500, 500});
    EXPECT_EQ(button->getChildByName("extension")->getPosition(), Vec2(150, 37));
    moveTo({900, 500});
    moveTo({550, 500});
    lift();
    press({500, 500});
    moveTo({900, 500});
    lift();
    EXPECT_EQ(told, "5");

    button->setText("How many apples are left?", 60, "fonts/OpenSans-Bold.ttf", Color::red, {300, 80});
    tap({500, 500});
    EXPECT_EQ(told, "5How many apples are left?");
    EXPECT_LE(button->getChildByName("extension")->getBoundingBox().size.width, 240.1f);
}
