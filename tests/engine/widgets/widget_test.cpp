#include "engine/widgets/widget.h"

#include "engine/scene/layer.h"
#include "tests/engine/drawing/canvas.h"
#include "tests/engine/widgets/stage.h"

namespace engine
{

namespace
{

// Writes down what happens to it.
struct Pad : Widget {
    std::string log;

    static Pad* create(Size size = {100, 100})
    {
        Pad* pad = make<Pad>();
        pad->setContentSize(size);
        pad->setTouchEnabled(true);
        pad->setTouchEventListener([pad](Widget*, TouchEvent event) {
            pad->log += std::string("bmec")[size_t(event)];
            if (pad->isHighlighted()) pad->log += '!';
        });
        pad->setClickListener([pad](Widget*) { pad->log += " click"; });
        pad->log.clear();
        return pad;
    }

    void onPressStateChangedToNormal() override { log += "N "; }
    void onPressStateChangedToPressed() override { log += "P "; }
    void onPressStateChangedToDisabled() override { log += "D "; }
    void onTouchEnded(Touch* touch) override
    {
        Widget::onTouchEnded(touch);
        log += " up";
    }
};

class WidgetTest : public Stage
{
protected:
    Pad* addPad(Vec2 at = {500, 500})
    {
        Pad* pad = Pad::create();
        pad->setPosition(at);
        scene->addChild(pad);
        return pad;
    }
};

ColorLayer* box(Color color, Rect place)
{
    ColorLayer* layer = ColorLayer::create(color, place.size);
    layer->setPosition(place.origin);
    return layer;
}

class WidgetDrawingTest : public Canvas
{
protected:
    struct Face : Widget {
        void createPictures() override { addInternalChild(box(Color::white, {0, 0, 20, 20}), kPictureZ); }
    };
    Face* face = nullptr;

    void SetUp() override
    {
        Canvas::SetUp();
        face = make<Face>();
        face->setAnchorPoint({});
    }
};

} // namespace

TEST_F(WidgetTest, LookThenListenersFollowTheFinger)
{
    struct {
        const char* what;
        std::vector<Vec2> moves;
        const char* log;
    } cases[] = {
        {"tap", {}, "P b!N e click up"},
        {"wobbly tap", {{510, 490}}, "P b!m!N e click up"},
        {"lifted outside", {{600, 500}}, "P b!N mN c up"},
        {"out and back", {{600, 500}, {500, 500}}, "P b!N mP m!N e click up"},
    };
    for (auto& c : cases) {
        Pad* pad = addPad();
        press({500, 500});
        for (Vec2 to : c.moves) moveTo(to);
        lift();
        EXPECT_EQ(pad->log, c.log) << c.what;
        EXPECT_EQ(pad->getTouchStartPosition(), Vec2(500, 500));
        pad->removeFromParent();
    }
    Pad* pad = addPad();
    press({545, 500});
    moveTo({575, 500});
    lift();
    EXPECT_EQ(pad->log, "P b!m!N e click up") << "slips off";
}

TEST_F(WidgetTest, OnlyTheVisiblePartCanBeHit)
{
    Node* holder = Node::create();
    holder->setPosition(500, 500);
    holder->setScale(-2, 1);
    holder->setRotation(90);
    scene->addChild(holder);
    Pad* pad = Pad::create({100, 40});
    holder->addChild(pad);

    auto isHit = [&](Vec2 at) {
        pad->log.clear();
        tap(at);
        return !pad->log.empty();
    };
    EXPECT_TRUE(isHit({500, 595}));
    EXPECT_FALSE(isHit({525, 500}));
    holder->setVisible(false);
    EXPECT_FALSE(isHit({500, 500}));
    holder->setVisible(true);
    holder->setScale(0);
    EXPECT_FALSE(isHit({10, 10}));
}

TEST_F(WidgetTest, ASmallOneCanTakeTouchesAroundIt)
{
    Pad* pad = addPad(); // 100 x 100
    pad->setLeastTouchSize({200, 60});
    EXPECT_TRUE(pad->hitTest({405, 545}));
    EXPECT_FALSE(pad->hitTest({395, 500}));
    EXPECT_FALSE(pad->hitTest({500, 555}));
    pad->setContentSize({}); // nothing to be seen
    EXPECT_FALSE(pad->hitTest({505, 500}));
}

TEST_F(WidgetTest, WhatTakesNoTouchLetsItThrough)
{
    Pad* below = addPad();
    Pad* above = addPad();
    auto reaches = [&] {
        below->log.clear();
        tap({500, 500});
        return !below->log.empty();
    };
    EXPECT_FALSE(reaches());
    above->setEnabled(false);
    EXPECT_TRUE(reaches());
    above->setEnabled(true);
    above->setTouchEnabled(false);
    EXPECT_TRUE(reaches());
    above->setTouchEnabled(true);
    EXPECT_FALSE(reaches());
    above->setSwallowTouches(false);
    above->log.clear();
    EXPECT_TRUE(reaches());
    EXPECT_FALSE(above->log.empty());
}

TEST_F(WidgetTest, HighlightSetByAHandlerLasts)
{
    Pad* card = addPad();
    card->setClickListener([](Widget* w) { w->setHighlighted(true); });
    tap({500, 500});
    EXPECT_TRUE(card->isHighlighted());
    press({500, 500});
    moveTo({700, 500});
    EXPECT_FALSE(card->isHighlighted());
    lift();
    EXPECT_TRUE(card->isHighlighted()) << "a press that came to nothing changes nothing";

    press({500, 500});
    card->setHighlighted(false);
    moveTo({700, 500});
    lift();
    EXPECT_FALSE(card->isHighlighted()) << "what code said last holds";

    Pad* tab = addPad({800, 500});
    tab->setTouchEventListener([](Widget* w, TouchEvent) {
        w->setTouchEnabled(false);
        w->setHighlighted(true);
    });
    tap({800, 500});
    EXPECT_TRUE(tab->isHighlighted());
}

TEST_F(WidgetTest, StateStepsRunForCodeToo)
{
    Pad* pad = addPad();
    pad->setHighlighted(true);
    pad->setEnabled(false);
    pad->setHighlighted(false);
    pad->setEnabled(true);
    EXPECT_EQ(pad->log, "P D N ");
}

TEST_F(WidgetTest, HandlerMayRemoveItsWholePopup)
{
    struct {
        TouchEvent removesAt;
        const char* heard;
    } cases[] = {{TouchEvent::began, "b"}, {TouchEvent::moved, "bm"}, {TouchEvent::ended, "bmme"}};
    for (auto& c : cases) {
        Node* popup = Node::create();
        scene->addChild(popup);
        Pad* button = Pad::create();
        button->setPosition(500, 500);
        popup->addChild(button);
        std::string heard;
        button->setTouchEventListener([&](Widget* w, TouchEvent event) {
            heard += "bmec"[int(event)];
            if (event == c.removesAt) w->getParent()->removeFromParent();
        });
        button->setClickListener([&](Widget*) { heard += " click"; });
        press({500, 500});
        moveTo({510, 500}, 2);
        lift();
        EXPECT_EQ(heard, c.heard);
    }
}

TEST_F(WidgetTest, LeavingTheStageEndsAPress)
{
    Ref<Pad> pad = addPad();
    press({500, 500});
    pad->removeFromParent();
    EXPECT_FALSE(pad->isHighlighted());
    scene->addChild(pad);
    pad->log.clear();
    moveTo({510, 500});
    lift();
    EXPECT_EQ(pad->log, "");
    tap({500, 500});
    EXPECT_EQ(pad->log, "P b!N e click up");
}

TEST_F(WidgetTest, LostReleaseDoesNoLastingHarm)
{
    Pad* pad = addPad();
    press({500, 500}, 1);
    director()->getEventDispatcher()->setEnabled(false);
    lift(1);
    director()->getEventDispatcher()->setEnabled(true);
    pad->log.clear();
    tap({500, 500});
    EXPECT_EQ(pad->log, "P b!N e click up");
}

TEST_F(WidgetTest, OwnPicturesStayApartFromChildren)
{
    struct Badge : Widget {
        Ref<Node> face = Node::create();
        void createPictures() override { addInternalChild(face, kPictureZ, 5); }
        using Widget::getInternalChildByTag;
    };
    Badge* badge = make<Badge>();
    scene->addChild(badge);
    badge->addChild(Node::create());
    EXPECT_EQ(badge->getChildrenCount(), 1);
    EXPECT_EQ(badge->getChildByTag(5), nullptr);
    badge->removeAllChildren();
    EXPECT_TRUE(badge->face->isRunning());
    EXPECT_EQ(badge->getInternalChildByTag(5), badge->face);
    badge->face->removeFromParent();
    EXPECT_FALSE(badge->face->isRunning());
}

TEST_F(WidgetDrawingTest, PicturesAndChildrenShareOneOrder)
{
    face->addChild(box(Color::red, {0, 0, 5, 20}), -3);
    face->addChild(box(Color::green, {5, 0, 5, 20}), -2); // added after the picture
    face->addChild(box(Color::blue, {10, 0, 5, 20}), 0);
    show(face);
    EXPECT_EQ(at(2, 10), Color::white);
    EXPECT_EQ(at(7, 10), Color::green);
    EXPECT_EQ(at(12, 10), Color::blue);
}

TEST_F(WidgetDrawingTest, TintAndOpacityReachPicturesButNotChildren)
{
    face->addChild(box(Color::white, {0, 0, 5, 20}), 0);
    face->setColor(Color::red);
    face->setOpacity(0);
    show(face);
    EXPECT_EQ(at(2, 10), Color::white);
    EXPECT_EQ(at(12, 10), Color::black);
    face->setOpacity(255);
    show(face);
    EXPECT_EQ(at(12, 10), Color::red);
    face->setCascadeColor(true);
    show(face);
    EXPECT_EQ(at(2, 10), Color::red);
}

} // namespace engine
