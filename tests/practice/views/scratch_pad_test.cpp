#include "practice/views/scratch_pad.h"

#include "tests/ui/screen.h"

using ScratchPadTest = Screen;

TEST_F(ScratchPadTest, DrawsStrokesButNoTaps)
{
    auto* pad = put(ScratchPad::create({1000, 1000}), {0, 0});
    tap({300, 300});
    EXPECT_FALSE(pad->_drawn);
    press({300, 300});
    moveTo({400, 300});
    lift();
    EXPECT_TRUE(pad->_drawn);
}
