#include "menus/modes/menu_tile.h"

#include "tests/ui/screen.h"

using MenuTileTest = Screen;

TEST_F(MenuTileTest, OnlyAFingerOnItPressesIt)
{
    constexpr Vec2 kOn{100, 50}, kOff{100, 400};
    int taps = 0;
    auto* tile = put(MenuTile::create({picture(200, 100), picture(200, 101), picture(200, 102)}, [&] { ++taps; }), {});
    Node* figure = tile->carry(Node::create(), kOn);
    auto isPressed = [&] { return figure->getPositionY() < kOn.y; };

    press(kOn);
    EXPECT_TRUE(isPressed());
    moveTo(kOff);
    EXPECT_FALSE(isPressed());
    moveTo(kOn);
    EXPECT_TRUE(isPressed());
    lift();
    EXPECT_FALSE(isPressed());
    EXPECT_EQ(taps, 1);

    press(kOn);
    moveTo(kOff);
    lift();
    EXPECT_EQ(taps, 1);
}
