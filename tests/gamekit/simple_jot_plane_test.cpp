/*
 * Draws on a pad with simulated touches and checks when it counts as drawn on. The pad covers 400
 * by 400 from 500, 500; its flag tells of a visible drawing, while the callback counts the strokes
 * that ended.
 */
#include "gamekit/simple_jot_plane.h"

#include "tests/ui/screen.h"

class SimpleJotPlaneTest : public Screen
{
protected:
    void SetUp() override
    {
        Screen::SetUp();
        paper = put(Node::create(), {0, 0});
        pad = put(HalvoGameCommon::SimpleJotPlane::create(), {500, 500});
        pad->setup({400, 400}, {204, 0, 0, 51}, 8);
        pad->_strokeEndedCallback = [this] { ++strokes; };
    }

    HalvoGameCommon::SimpleJotPlane* pad = nullptr;
    Node* paper = nullptr;
    int strokes = 0;
};

TEST_F(SimpleJotPlaneTest, TellsWhetherSomethingWasDrawn)
{
    // A stroke has to begin on the pad, so moving in from 10 beside its edge draws nothing.
    press({490, 600}); // outside
    moveTo({600, 600});
    lift();
    EXPECT_FALSE(pad->_drawn);
    press({600, 600}); // a hand that rests
    moveTo({605, 608}, 70);
    lift();
    EXPECT_FALSE(pad->_drawn);
    // A short tap makes a dot and counts, unlike the resting hand.
    tap({600, 600});
    EXPECT_TRUE(pad->_drawn);
    // The resting hand and the tap each ended a stroke; the touch from outside did not.
    EXPECT_EQ(strokes, 2);

    pad->stopDrawing();
    EXPECT_FALSE(pad->_drawn);
    press({600, 600});
    moveTo({2000, 600});
    // The flag is already set while the finger is down, even when it has left the pad.
    EXPECT_TRUE(pad->_drawn);
    pad->clear(); // ends the stroke too
    moveTo({700, 700});
    lift();
    EXPECT_FALSE(pad->_drawn);

    pad->setTouchEnabled(false);
    press({600, 600});
    moveTo({700, 700});
    lift();
    EXPECT_FALSE(pad->_drawn);
}

TEST_F(SimpleJotPlaneTest, FollowsTheTouchesOfAnotherNode)
{
    // With the pad's own listeners paused, the stroke can only arrive through the paper.
    director()->getEventDispatcher()->pauseListeners(pad);
    pad->setEventListener(paper);
    tap({600, 600});
    EXPECT_EQ(strokes, 1);
    pad->removeFromParent();
    tap({600, 600}); // the pad has gone, the paper stays
    EXPECT_EQ(strokes, 1);
}
