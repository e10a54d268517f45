#include "profiles/chooser_grid.h"

#include "tests/ui/screen.h"
#include "ui/buttons/vesk_push_button.h"

using ChooserGridTest = Screen;

TEST_F(ChooserGridTest, OnlyATapChoosesAName)
{
    constexpr Vec2 kFirstName{100, 700};
    int chosen = 0;
    std::vector<Node*> names;
    for (int i = 0; i < 20; ++i)
        names.push_back(ChooserGrid::createButton("Mia", 400, false, false, [&] { ++chosen; }));
    auto* grid = put(ChooserGrid::create({400, 800}, {1, {}, {400, 118}}, names), {0, 0});
    auto touch = [&](Vec2 way, float seconds) {
        press(kFirstName);
        moveTo(kFirstName + way, int(seconds * 60));
        lift();
        return std::exchange(chosen, 0);
    };
    EXPECT_EQ(touch({}, 0.8f), 1);
    EXPECT_EQ(touch({0, 40}, 0.2f), 1) << "slips";
    EXPECT_FALSE(grid->isAutoScrolling());
    EXPECT_EQ(touch({0, 40}, 0.8f), 0) << "drags";
    EXPECT_EQ(touch({0, 300}, 0.2f), 0) << "throws";
    EXPECT_TRUE(grid->isAutoScrolling());
    EXPECT_EQ(touch({}, 0.1f), 0) << "stops it";
    EXPECT_FALSE(grid->isAutoScrolling());
    EXPECT_EQ(touch({}, 0.1f), 1);
}
