/*
 * A button labelled "7" is dragged to a slot that expects "7" and to one that expects "8". Its
 * callbacks append one character apiece to a string: "(" and ")" around a drag, "+" for the right
 * slot and "-" for the wrong one; a drop beside both slots adds no verdict. draw() builds the
 * button, and tests that need other properties call it again after SetUp.
 */
#include "gamekit/dragging/vesk_drag_button.h"

#include "gamekit/dragging/vesk_slot.h"
#include "tests/ui/screen.h"

using namespace HalvoGameCommon;

class DragButtonTest : public Screen
{
protected:
    void SetUp() override
    {
        Screen::SetUp();
        slots = {put(VeskSlot::create({200, 200}, "7", picture(50, 50)), {500, 1000}),
                 put(VeskSlot::create({200, 200}, "8"), {900, 1000})};
        draw({});
    }
    void draw(VeskDragButton::Property property)
    {
        // A second draw() replaces the button from SetUp; otherwise two would lie at kHome.
        if (button) button->removeFromParent();
        property.normalImage = picture(120, 120);
        button = put(VeskDragButton::create(), kHome);
        auto note = [this](const char* what) { return [this, what] { told += what; }; };
        button->drawWithProperty("7", property, note("("), {}, note(")"), note("+"), note("-"));
        // A drop that misses returns to this place, and minX and maxX are measured from it.
        button->setOriginPos(kHome);
        button->registerSlot(slots);
    }
    std::string drop(Vec2 from, Vec2 to)
    {
        told = "";
        press(from);
        moveTo(to, 10);
        lift();
        frames(0.5f);
        return told;
    }

    static constexpr Vec2 kHome{500, 300};
    std::vector<VeskSlot*> slots;
    VeskDragButton* button = nullptr;
    std::string told;
};

TEST_F(DragButtonTest, IntoTheSlotThatExpectsIt)
{
    EXPECT_EQ(drop(kHome, {900, 700}), "()");
    EXPECT_EQ(button->getPosition(), kHome);
    EXPECT_EQ(drop(kHome, {900, 1000}), "()-");
    EXPECT_EQ(button->getPosition(), kHome);
    // Dropped 50 off in both directions, the button still moves to the slot's centre.
    EXPECT_EQ(drop(kHome, {550, 1050}), "()+");
    EXPECT_EQ(button->getPosition(), Vec2(500, 1000));
    EXPECT_TRUE(slots[0]->isCorrect());
    EXPECT_FALSE(slots[0]->getBackground()->isVisible());
    EXPECT_EQ(drop({500, 1000}, {900, 700}), "()");
    // Grabbed 50 right of and above its centre, the button ends with its centre at (570, 1070),
    // inside the slot that reaches to (600, 1100).
    EXPECT_EQ(drop({550, 350}, {620, 1120}), "()+"); // held by its corner, and the finger is beside the slot
    EXPECT_EQ(drop({500, 1000}, {900, 700}), "()");
    EXPECT_TRUE(slots[0]->isFree());
    EXPECT_TRUE(slots[0]->getBackground()->isVisible());
}

TEST_F(DragButtonTest, HeldToItsRange)
{
    // From the origin at x 500 the limits are 400 and 550, and fixY holds y at 300.
    draw({.returnToOrigin = false, .fixY = true, .minX = -100, .maxX = 50});
    drop(kHome, {900, 900});
    EXPECT_EQ(button->getPosition(), Vec2(550, 300));
    // This drag starts at 550 and still stops at 400, so the range doesn't move along with the
    // button.
    drop({550, 300}, {0, 0});
    EXPECT_EQ(button->getPosition(), Vec2(400, 300));
}

TEST_F(DragButtonTest, DropsAsSoonAsItIsOverItsSlot)
{
    draw({.dropOnHover = true});
    press(kHome);
    moveTo({500, 1000}, 10);
    // The whole drag is told before the finger lifts, and the lift adds nothing.
    EXPECT_EQ(told, "()+");
    lift();
    EXPECT_EQ(told, "()+");
}

TEST_F(DragButtonTest, ADragThatIsCutOffIsForgotten)
{
    Vec2 title = button->getChildByName("extension")->getPosition();
    press(kHome);
    // Disabling in mid-drag ends the drag: the button is back home, and later moves of the same
    // finger don't shift it.
    button->setEnable(false);
    moveTo({500, 1000}, 2);
    lift();
    EXPECT_EQ(button->getPosition(), kHome);
    button->setEnable(true);
    EXPECT_EQ(button->getChildByName("extension")->getPosition(), title);
    EXPECT_EQ(drop(kHome, {500, 1000}), "()+");
    press({500, 1000});
    // The lift falls into the pause and isn't heard. The next press must start a new drag all the
    // same.
    director()->getEventDispatcher()->pauseListeners(button);
    lift();
    director()->getEventDispatcher()->resumeListeners(button);
    EXPECT_EQ(drop({500, 1000}, {500, 1000}), "()+");
    // The flag is static and keeps this button from starting a drag. It outlives the test, so it
    // has to be set back.
    VeskDragButton::_isGlobalHolding = true;
    EXPECT_EQ(drop({500, 1000}, kHome), "");
    VeskDragButton::_isGlobalHolding = false;
}

TEST_F(DragButtonTest, ACancelledTouchIsNoAnswer)
{
    // Both slots are tried, so neither a right nor a wrong answer is told when the touch is
    // cancelled.
    for (VeskSlot* slot : slots) {
        told = "";
        press(kHome);
        moveTo(slot->getPosition(), 10);
        cancel();
        frames(0.5f);
        EXPECT_EQ(told, "()");
        EXPECT_EQ(button->getPosition(), kHome);
    }
    EXPECT_TRUE(slots[0]->getBackground()->isVisible());
}
