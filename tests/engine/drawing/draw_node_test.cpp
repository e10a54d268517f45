/*
 * Checks the shapes of DrawNode by probing pixels: thick segments, ellipses, a concave polygon,
 * line width, opacity and very many shapes in one node. The fixture makes a fresh node for each
 * test, which adds shapes, draws them on the canvas and looks just inside and just outside the
 * expected outline.
 */
#include "engine/drawing/draw_node.h"

#include "engine/scene/layer.h"
#include "tests/engine/drawing/canvas.h"

namespace engine
{

class DrawNodeTest : public Canvas
{
protected:
    DrawNode* node = DrawNode::create();
};

TEST_F(DrawNodeTest, SegmentsHaveRoundSoftEnds)
{
    node->drawSegment({20, 24}, {44, 24}, 8, Color::white);
    show(node);
    EXPECT_EQ(at(32, 30), Color::white);
    EXPECT_EQ(at(14, 24), Color::white); // in the cap
    EXPECT_EQ(at(13, 30), Color::black); // its corner
    EXPECT_EQ(at(32, 33), Color::black);
    int halfLit = 0;
    // Counts pixels that are neither black nor white where row 28 crosses the edge of the cap,
    // which proves that the edge is smoothed.
    for (int x = 8; x < 20; ++x) halfLit += at(x, 28).r > 20 && at(x, 28).r < 235;
    EXPECT_GE(halfLit, 1);
}

TEST_F(DrawNodeTest, SolidCirclesStretchToEllipses)
{
    // Radius 10, stretched three times across, reaches from 2 to 62 and from 14 to 34. The point
    // 8, 31 is within that box but outside the ellipse.
    node->drawSolidCircle({32, 24}, 10, 0, 60, 3, 1, Color::white);
    show(node);
    EXPECT_EQ(at(32, 24), Color::white);
    EXPECT_EQ(at(5, 24), Color::white);
    EXPECT_EQ(at(32, 32), Color::white);
    EXPECT_EQ(at(32, 35), Color::black);
    EXPECT_EQ(at(8, 31), Color::black);
}

TEST_F(DrawNodeTest, AConcaveSectorIsFilledFromItsFirstPoint)
{
    // Three quarters of a square around its middle.
    const Vec2 points[] = {{30, 24}, {30, 44}, {10, 44}, {10, 4}, {50, 4}, {50, 24}};
    // The first point is the inner corner. Triangles spread from there leave the upper right
    // quarter empty; from another point they could cover it.
    node->drawPolygon(points, Color::red);
    show(node);
    EXPECT_EQ(at(20, 34), Color::red);
    EXPECT_EQ(at(20, 14), Color::red);
    EXPECT_EQ(at(40, 14), Color::red);
    EXPECT_EQ(at(40, 34), Color::black);
}

TEST_F(DrawNodeTest, TheLastWidthHoldsForAllLines)
{
    node->setLineWidth(20);
    node->drawLine({0, 24}, {64, 24}, Color::white);
    // The width is applied to lines added before: 4 covers 22 to 26, where 20 would have reached
    // row 27.
    node->setLineWidth(4);
    show(node);
    EXPECT_EQ(at(32, 25), Color::white);
    EXPECT_EQ(at(32, 27), Color::black);
}

TEST_F(DrawNodeTest, ColoursFadeWithTheNode)
{
    node->drawSolidRect({0, 0}, {64, 48}, {255, 0, 0, 128});
    node->setOpacity(128);
    show(node);
    EXPECT_NEAR(at(5, 5).r, 64, 2);
}

// Ink is redder than its alpha allows: the node's opacity tames all of it.
TEST_F(DrawNodeTest, PremultipliedInkFadesInAllChannels)
{
    node->setBlend(Blend::normal);
    node->drawSolidRect({0, 0}, {64, 48}, {204, 0, 0, 51});
    show(node);
    EXPECT_NEAR(at(5, 5).r, 204, 2);
    // 204 * 80 / 255 is 64. Scaling alpha alone would leave the red at 204.
    node->setOpacity(80);
    show(node);
    EXPECT_NEAR(at(5, 5).r, 64, 2);

    auto* paper = ColorLayer::create(Color::white, {64, 48});
    paper->addChild(node);
    show(paper);
    // The ink covers 51 / 255 * 80 / 255, about 0.063, of the white paper, which leaves 255 *
    // 0.937 = 239 of its green.
    EXPECT_NEAR(at(5, 5).g, 239, 2);
}

TEST_F(DrawNodeTest, ManyThousandShapesAllShow)
{
    // At four corners a square this makes 160000 vertices, more than 16-bit indices can tell
    // apart.
    for (int i = 0; i < 40000; ++i) node->drawSolidRect({0, 0}, {1, 1}, Color::red);
    node->drawSolidRect({10, 10}, {20, 20}, Color::green);
    show(node);
    EXPECT_EQ(at(15, 15), Color::green);
    node->clear();
    show(node);
    EXPECT_EQ(at(15, 15), Color::black);
}

} // namespace engine
