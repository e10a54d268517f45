#include "ui/popups/popup_base.h"

#include "tests/ui/screen.h"

class PopupBaseTest : public Screen
{
protected:
    struct Popup : PopupBase {
        explicit Popup(bool& alive) : alive(alive) { alive = true; }
        ~Popup() override { alive = false; }
        bool& alive;
    };

    Popup* showPopup()
    {
        auto* popup = new Popup(alive);
        popup->init(nullptr, {1000, 800});
        popup->show(nullptr, false);
        popup->release();
        return popup;
    }

    bool alive = false;
};

TEST_F(PopupBaseTest, LivesOnUntilTheNextFrameWhenDismissedAtOnce)
{
    for (bool retain : {true, false}) {
        Popup* popup = showPopup();
        popup->setApplyRetainForDismiss(retain);
        popup->dismiss(false);
        EXPECT_EQ(alive, retain);
        frame();
        EXPECT_FALSE(alive);
    }
}

TEST_F(PopupBaseTest, AnyTouchThatNothingTakesClosesItWhereAllowed)
{
    for (bool allowed : {false, true})
        for (Vec2 point : {Vec2(10, 10), Vec2(1024, 768)}) {
            Popup* popup = showPopup();
            frames(0.5f);
            popup->setAllowDismissByTouchingOutside(allowed);
            tap(point);
            frames(0.3f);
            EXPECT_EQ(alive, !allowed);
            if (alive) popup->dismiss(false);
            frame();
        }
}
