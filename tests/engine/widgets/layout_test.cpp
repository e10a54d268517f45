#include "engine/widgets/layout.h"

#include "tests/engine/drawing/canvas.h"
#include "tests/engine/widgets/stage.h"

namespace engine
{

using LayoutTest = Stage;

TEST_F(LayoutTest, RowFollowsItsWidgets)
{
    Layout* row = Layout::create();
    row->setContentSize({500, 100});
    row->setLayoutType(Layout::Type::horizontal);
    auto add = [&](Size size, Vec2 anchor, Layout::Parameter parameter) {
        Widget* widget = Widget::create();
        widget->setContentSize(size);
        widget->setAnchorPoint(anchor);
        widget->setPosition(999, 999);
        row->setParameter(widget, parameter);
        row->addChild(widget);
        return widget;
    };
    Widget* back = add({40, 60}, {0, 0.5f}, {.right = 10});
    back->setScale(2);
    Widget* title = add({100, 20}, {0.5f, 0.5f}, {.left = 45, .right = 10});
    Widget* gauge = add({30, 50}, {0, 0}, {});
    Widget* counter = add({60, 40}, {0, 0}, {.right = 5, .alignRight = true});
    Node* sprite = Node::create();
    sprite->setPosition(7, 7);
    row->addChild(sprite);

    EXPECT_EQ(back->getPosition(), Vec2(0, 50));
    EXPECT_EQ(title->getPosition(), Vec2(40 + 10 + 45 + 50, 50));
    EXPECT_EQ(gauge->getPosition(), Vec2(205, 25));
    EXPECT_EQ(counter->getPosition(), Vec2(435, 30));
    EXPECT_EQ(sprite->getPosition(), Vec2(7, 7));

    row->removeChild(title);
    EXPECT_EQ(gauge->getPosition(), Vec2(50, 25));
}

using LayoutDrawingTest = Canvas;

TEST_F(LayoutDrawingTest, BackgroundAndClipping)
{
    Layout* panel = Layout::create();
    panel->setBackgroundColor(Color::blue);
    panel->setContentSize({20, 20});
    panel->setPosition(10, 0);
    ColorLayer* child = ColorLayer::create(Color::green, {10, 40});
    panel->addChild(child, -1);
    for (bool clips : {false, true}) {
        panel->setClippingEnabled(clips);
        show(panel);
        EXPECT_EQ(at(15, 10), Color::green);
        EXPECT_EQ(at(25, 10), Color::blue);
        EXPECT_EQ(at(15, 30), clips ? Color::black : Color::green);
    }
}

} // namespace engine
