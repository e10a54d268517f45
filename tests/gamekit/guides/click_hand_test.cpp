#include "gamekit/guides/click_hand.h"

#include "tests/ui/screen.h"

using namespace HalvoGameCommon;
using ClickHandTest = Screen;

TEST_F(ClickHandTest, ShowsADragForEverOrOnce)
{
    constexpr Vec2 kFrom{100, 100}, kTo{900, 500};
    auto* hand = put(ClickHand::create(), {0, 0});
    hand->showDrag(kFrom, kTo);
    for (int round = 0; round < 2; ++round) {
        frames(0.4f);
        EXPECT_EQ(hand->getPosition(), kFrom);
        frames(1.4f);
        EXPECT_EQ(hand->getPosition(), kTo);
        frames(0.3f);
    }

    int ends = 0;
    hand->showDrag(kTo, kFrom, {.move = 0.1f}, [&] { ++ends; });
    frames(5);
    EXPECT_EQ(ends, 1);
    EXPECT_EQ(hand->getPosition(), kFrom);
}
