#include "ui/popups/vesk_popup_view_cc.h"

#include "tests/ui/app_screen.h"
#include "ui/buttons/vesk_push_button.h"

class PopupTest : public AppScreen
{
protected:
    static constexpr float kSlide = 0.25f; // and a little more

    void SetUp() override
    {
        AppScreen::SetUp();
        popup = VeskPopupViewCC::create(nullptr, {1000, 800});
    }
    void TearDown() override
    {
        popup = nullptr;
        AppScreen::TearDown();
    }

    void show()
    {
        popup->show(layer, true, [this] { ++dismissals; });
        frames(kSlide);
    }

    Ref<VeskPopupViewCC> popup;
    int dismissals = 0;
};

TEST_F(PopupTest, SlidesInAndOut)
{
    for (bool fromTop : {false, true}) {
        Vec2 place = popup->getPosition();
        popup->slidesFromTop = fromTop;
        popup->show(layer, true);
        EXPECT_EQ(popup->getPosition(), place + Vec2(0, fromTop ? 1536 : -1536));
        frames(kSlide);
        EXPECT_EQ(popup->getPosition(), place);
        EXPECT_TRUE(isBlocked());
        popup->close();
        frames(0.1f);
        EXPECT_EQ(popup->getPositionY() > place.y, fromTop);
        frames(kSlide);
        EXPECT_EQ(popup->getParent(), nullptr);
        EXPECT_FALSE(isBlocked());
    }
}

TEST_F(PopupTest, BackKeyClosesWhatLiesOnTop)
{
    show();
    auto* upper = VeskPopupViewCC::create(nullptr);
    upper->show(popup, false);
    pressBack();
    frames(kSlide);
    EXPECT_EQ(dismissals, 0);
    pressBack();
    pressBack(); // while it is sliding out
    frames(kSlide);
    EXPECT_EQ(dismissals, 1);
    EXPECT_EQ(layer->backKeys, 1);
}

TEST_F(PopupTest, ClosingTwiceHarmsNothing)
{
    show();
    popup->close();
    auto* next = VeskPopupViewCC::create(nullptr);
    next->show(layer, false);
    popup->close();
    popup->dismiss(false);
    popup->dismiss(false);
    frames(kSlide);
    EXPECT_EQ(dismissals, 1);
    pressBack(); // still reaches the next one
    EXPECT_EQ(layer->backKeys, 0);
}

TEST_F(PopupTest, ItsButtonsWorkOnceEachTimeItIsShown)
{
    int taps = 0;
    auto* button = VeskPushButton::create();
    button->drawWithBlank({400, 400}, [&](const std::string&) {
        ++taps;
        popup->dismiss(true);
    });
    popup->addChild(button);
    for (int time = 1; time <= 2; ++time) {
        show();
        tap({700, 500});
        tap({700, 500});
        frames(kSlide);
        EXPECT_EQ(taps, time);
    }
}

TEST_F(PopupTest, RemovedByHandItLeavesNothingBehind)
{
    show();
    popup->removeFromParent();
    EXPECT_FALSE(isBlocked());
    pressBack();
    EXPECT_EQ(layer->backKeys, 1);
    popup->close();
    frames(kSlide);
    EXPECT_EQ(dismissals, 0);
}

TEST_F(PopupTest, OutlivesItsScene)
{
    show();
    layer = nullptr;
    scene = Scene::create();
    director()->replaceScene(scene);
    frame();
    frame();
    popup->close();
    popup->dismiss(false);
    SUCCEED();
}

TEST_F(PopupTest, DismissedDuringItsDelayItIsNeverSeen)
{
    popup->show(layer, true, 1.5f);
    EXPECT_TRUE(isBlocked());
    frames(1);
    EXPECT_FALSE(popup->isVisible());
    popup->dismiss(true);
    frames(1);
    EXPECT_FALSE(popup->isVisible());
    EXPECT_FALSE(isBlocked());
}

TEST_F(PopupTest, ComesAfterItsDelay)
{
    bool shown = false;
    popup->shownCallback = [&] { shown = true; };
    popup->show(layer, true, 0.5f);
    frames(0.6f);
    EXPECT_TRUE(popup->isVisible());
    EXPECT_FALSE(shown);
    frames(0.2f);
    EXPECT_TRUE(shown);
}

TEST_F(PopupTest, TouchesOutsideCloseWhereAllowed)
{
    const Vec2 outside(100, 100), margin(550, 400), inside(1024, 768);
    auto* panel = Node::create();
    panel->setContentSize({800, 600});
    panel->setPosition(100, 100);
    popup->addChild(panel);
    struct {
        std::function<void()> allow;
        Vec2 from, to;
        bool closes;
    } cases[] = {
        {[] {}, outside, outside, false},
        {[&] { popup->setAllowDismissByTouchingOutside(true); }, outside, outside, true},
        {[&] { popup->setAllowDismissByTouchingOutside(true); }, margin, margin, false},
        {[&] { popup->setAllowDismissByTouchingOutside(true); }, inside, outside, false},
        {[&] { popup->setAllowDismissByTouchingOutside(true); }, outside, inside, false},
        {[&] { popup->setAllowDismissByTouchingOutside(false); }, outside, outside, false},
        {[&] { popup->setAllowDismissByTouchingOutsideV2(panel); }, margin, margin, true},
        {[&] { popup->setAllowDismissByTouchingOutsideV2(panel); }, inside, inside, false},
    };
    int number = 0;
    for (auto& [allow, from, to, closes] : cases) {
        SCOPED_TRACE(number++);
        allow();
        popup->show(layer, false);
        frames(0.5f);
        press(from);
        moveTo(to);
        lift();
        frames(kSlide);
        EXPECT_EQ(popup->getParent() == nullptr, closes);
        popup->dismiss(false);
    }
}

TEST_F(PopupTest, OpensAndClosesOnceForADoubleTap)
{
    popup = VeskPopupViewCC::createInfoPopup(nullptr, ColorLayer::create(Color::white, {1000, 500}));
    popup->setAllowDismissByTouchingOutside(true);
    popup->show(layer, false);
    const Node* link = popup->getChildByName("close");
    const Vec2 onLink = link->convertToWorldSpace(Vec2(link->getContentSize()) / 2);
    popup->dismiss(false);
    for (Vec2 point : {Vec2(100, 100), onLink})
        for (bool animated : {false, true}) {
            popup->show(layer, animated);
            frames(0.3f);
            tap(point);
            frames(kSlide);
            EXPECT_NE(popup->getParent(), nullptr);
            tap(point);
            frames(kSlide);
            EXPECT_EQ(popup->getParent(), nullptr);
            EXPECT_TRUE(isBlocked()) << "the second tap on what closes it opens it again";
            frames(kSlide);
            EXPECT_FALSE(isBlocked());
        }
}
