#include "engine/drawing/page_node.h"

#include "engine/scene/layer.h"
#include "tests/engine/drawing/canvas.h"

namespace engine
{

using PageNodeTest = Canvas;

TEST_F(PageNodeTest, TurnsFromTheRightAndUncoversWhatLiesBeneath)
{
    auto* desk = ColorLayer::create(Color::blue, {64, 48});
    auto* page = PageNode::create();
    page->addChild(ColorLayer::create(Color::red, {60, 40}));
    desk->addChild(page);
    page->turn(1);
    show(desk);
    EXPECT_EQ(at(5, 35), Color::red);
    EXPECT_EQ(at(57, 3), Color::red);
    EXPECT_EQ(at(62, 3), Color::blue);
    page->update(0.25f);
    show(desk);
    EXPECT_EQ(at(5, 35), Color::red);
    EXPECT_EQ(at(57, 3), Color::blue);
    page->update(0.74f);
    show(desk);
    EXPECT_EQ(at(5, 35), Color::blue);
    page->update(0.1f);
    show(desk);
    EXPECT_EQ(at(5, 35), Color::blue);
}

} // namespace engine
