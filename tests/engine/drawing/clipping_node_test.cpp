/*
 * Checks which pixels survive clipping by stencil nodes and by rectangles. Each test builds a
 * small tree, draws it on the 64 x 48 canvas and probes single pixels on both sides of the
 * expected borders; what was clipped away stays black. Inversion, alpha threshold, nesting, shared
 * stencils and turned clips are covered. Content is mostly larger than the clip, so that a missing
 * clip shows up at once.
 */
#include "engine/drawing/clipping_node.h"

#include "engine/drawing/draw_node.h"
#include "engine/drawing/sprite.h"
#include "engine/scene/layer.h"
#include "tests/engine/drawing/canvas.h"

namespace engine
{

class ClippingNodeTest : public Canvas
{
protected:
    static Node* filled(Color color) { return ColorLayer::create(color, {64, 48}); }
    static DrawNode* rect(float x0, float y0, float x1, float y1, Color color = Color::white)
    {
        auto* node = DrawNode::create();
        node->drawSolidRect({x0, y0}, {x1, y1}, color);
        return node;
    }
};

TEST_F(ClippingNodeTest, ShowsContentWhereTheStencilDrawsOrDoesNot)
{
    auto* clip = ClippingNode::create(rect(0, 0, 10, 10));
    // The stencil moves along with its clip: its square from 0 to 10 now covers 20 to 30, which
    // leaves x = 31 outside.
    clip->setPosition(20, 20);
    clip->addChild(filled(Color::red));
    show(clip);
    EXPECT_EQ(at(21, 21), Color::red);
    EXPECT_EQ(at(29, 29), Color::red);
    EXPECT_EQ(at(31, 25), Color::black);
    clip->setInverted(true);
    show(clip);
    EXPECT_EQ(at(25, 25), Color::black);
    EXPECT_EQ(at(31, 25), Color::red);
}

TEST_F(ClippingNodeTest, AnEmptyStencilHidesAllOrNothing)
{
    // A plain node draws nothing, so the stencil covers no pixel: nothing passes, or everything
    // once inverted.
    auto* clip = ClippingNode::create(Node::create());
    clip->addChild(filled(Color::red));
    show(clip);
    EXPECT_EQ(at(5, 5), Color::black);
    clip->setInverted(true);
    show(clip);
    EXPECT_EQ(at(5, 5), Color::red);
}

// A half-covered picture, once by its outline and once by its alpha.
TEST_F(ClippingNodeTest, ThresholdCountsPixelsInPlaceOfQuads)
{
    Image* image = Image::create(2, 1);
    // The two alpha bytes of a 2 x 1 picture, about 0.08 and 0.78 of full. Scaled by 32 x 48 the
    // picture fills the view, the faint half on the left. Without a threshold the whole quad
    // counts as stencil; at 0.5 only the right half does.
    image->getPixels()[3] = 20;
    image->getPixels()[7] = 200;
    auto* sprite = Sprite::create(Texture::create(image));
    sprite->setAnchorPoint({0, 0});
    sprite->setScale(32, 48);
    auto* clip = ClippingNode::create(sprite);
    clip->addChild(filled(Color::red));
    show(clip);
    EXPECT_EQ(at(2, 20), Color::red);
    clip->setAlphaThreshold(0.5f);
    show(clip);
    EXPECT_EQ(at(2, 20), Color::black);
    EXPECT_EQ(at(60, 20), Color::red);
}

TEST_F(ClippingNodeTest, ClipsNestWithStencilsRectanglesAndInversion)
{
    auto* outer = ClippingRectangleNode::create({0, 0, 40, 48});
    auto* middle = ClippingNode::create(rect(10, 10, 60, 40));
    // The middle clip leaves 10 to 40 both ways, its right part being cut by the outer one, and
    // the inverted inner clip cuts a hole from 20 to 30 into that. So 16, 30 is red, 25, 25 lies
    // in the hole, and 45, 25 is within the middle stencil but beyond the outer rectangle.
    auto* inner = ClippingNode::create(rect(20, 20, 30, 30));
    inner->setInverted(true);
    outer->addChild(middle);
    middle->addChild(inner);
    inner->addChild(filled(Color::red));
    // Still under the middle clip, though no longer under the inner one: only 10 to 14 of the
    // square shows.
    middle->addChild(rect(0, 0, 14, 14, Color::blue)); // after the inner one ends
    auto* all = Node::create();
    all->addChild(outer);
    all->addChild(rect(50, 0, 64, 5, Color::green)); // free again
    show(all);
    EXPECT_EQ(at(16, 30), Color::red);
    EXPECT_EQ(at(25, 25), Color::black);
    EXPECT_EQ(at(5, 25), Color::black);
    EXPECT_EQ(at(45, 25), Color::black);
    EXPECT_EQ(at(12, 12), Color::blue);
    EXPECT_EQ(at(5, 5), Color::black);
    EXPECT_EQ(at(60, 2), Color::green);
}

TEST_F(ClippingNodeTest, AStencilMayItselfBeClipped)
{
    // The stencil is what the inner clip leaves of its rectangle: 10 to 20 across and 10 to 40 up.
    auto* cut = ClippingNode::create(rect(0, 0, 20, 48));
    cut->addChild(rect(10, 10, 40, 40));
    auto* clip = ClippingNode::create(cut);
    clip->addChild(filled(Color::red));
    show(clip);
    EXPECT_EQ(at(15, 15), Color::red);
    EXPECT_EQ(at(5, 15), Color::black);
    EXPECT_EQ(at(30, 15), Color::black);
}

TEST_F(ClippingNodeTest, OneStencilServesTwoClipsAndAsContent)
{
    auto* shape = rect(10, 10, 20, 20, Color::green);
    auto* inside = ClippingNode::create(shape);
    inside->addChild(filled(Color::red));
    auto* outside = ClippingNode::create(shape);
    outside->setInverted(true);
    outside->addChild(filled(Color::blue));
    auto* all = Node::create();
    all->addChild(inside);
    all->addChild(outside);
    show(all);
    EXPECT_EQ(at(15, 15), Color::red);
    EXPECT_EQ(at(5, 5), Color::blue);
    // Now the shape is the stencil and also drawn content of the same clip, and only as content
    // does its green show.
    inside->addChild(shape);
    show(all);
    EXPECT_EQ(at(15, 15), Color::green);
    EXPECT_EQ(at(5, 5), Color::blue);
}

// Games for the left-handed turn their whole stage about the vertical axis.
TEST_F(ClippingNodeTest, MirroredAndTurnedClipsHold)
{
    auto* clip = ClippingRectangleNode::create({0, 0, 20, 48});
    clip->addChild(filled(Color::red));
    clip->setPosition(64, 0);
    // Half a turn about the vertical axis at x = 64 lays the region from 0 to 20 over 64 down to
    // 44.
    clip->setRotation3D(0, 180, 0);
    show(clip);
    EXPECT_EQ(at(60, 20), Color::red);
    EXPECT_EQ(at(40, 20), Color::black);

    clip->setRotation3D(0, 0, 0);
    clip->setClippingRegion({0, 0, 20, 20});
    clip->setPosition(32, 10);
    // The square stands on its corner at 32, 10 and reaches up to about 38. At y = 14 it is only
    // some 4 pixels wide to either side, so 22, 14 is outside, though an upright box around the
    // square would hold it.
    clip->setRotation(-45);
    show(clip);
    EXPECT_EQ(at(32, 14), Color::red);
    EXPECT_EQ(at(32, 34), Color::red);
    EXPECT_EQ(at(22, 14), Color::black);
    EXPECT_EQ(at(42, 34), Color::black);
}

} // namespace engine
