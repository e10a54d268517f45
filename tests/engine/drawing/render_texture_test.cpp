#include "engine/drawing/render_texture.h"

#include "engine/drawing/clipping_node.h"
#include "engine/drawing/draw_node.h"
#include "engine/drawing/image.h"
#include "engine/drawing/program.h"
#include "engine/scene/layer.h"
#include "engine/scene/scheduler.h"
#include "tests/engine/drawing/picture_folder.h"

namespace engine
{

class RenderTextureTest : public PictureFolder
{
protected:
    void SetUp() override
    {
        PictureFolder::SetUp();
        canvas = RenderTexture::create(40, 30);
        ASSERT_TRUE(canvas);
    }
    static DrawNode* rect(float x0, float y0, float x1, float y1, Color color)
    {
        auto* node = DrawNode::create();
        node->drawSolidRect({x0, y0}, {x1, y1}, color);
        return node;
    }
    Ref<RenderTexture> canvas;
};

TEST_F(RenderTextureTest, ShowsWhatWasDrawnTheRightWayUp)
{
    canvas->visitInto(rect(0, 0, 10, 10, Color::red));
    canvas->setPosition(32, 24); // its middle
    show(canvas);
    EXPECT_EQ(at(13, 10), Color::red);
    EXPECT_EQ(at(13, 37), Color::black);
    EXPECT_EQ(at(23, 10), Color::black);
}

// Callers flip every sprite that they make of a canvas.
TEST_F(RenderTextureTest, ItsTextureIsUpsideDown)
{
    canvas->visitInto(rect(0, 0, 40, 10, Color::red));
    Sprite* copy = Sprite::create(canvas->getSprite()->getTexture());
    copy->setAnchorPoint({0, 0});
    show(copy);
    EXPECT_EQ(at(5, 25), Color::red);
    copy->setFlippedY(true);
    show(copy);
    EXPECT_EQ(at(5, 5), Color::red);
    EXPECT_EQ(at(5, 25), Color::black);
}

TEST_F(RenderTextureTest, KeepsItsAlphaAndIsRedrawnInPlace)
{
    canvas->clear({255, 0, 0, 128});
    EXPECT_NEAR(canvas->createImage()->getAlpha(3, 3), 128, 1);
    auto* clip = ClippingNode::create(rect(0, 0, 20, 30, Color::white));
    clip->addChild(rect(0, 0, 40, 30, Color::green));
    canvas->visitInto(clip);
    Image* image = canvas->createImage();
    EXPECT_EQ(image->getPixels()[1], 255);
    EXPECT_EQ(image->getAlpha(0, 0), 255);
    EXPECT_NEAR(image->getAlpha(30, 3), 128, 1);
}

// Drawn to while a clipped scene is half out.
TEST_F(RenderTextureTest, DrawingInMidFrameDisturbsNothing)
{
    class Painter : public Node
    {
    public:
        Ref<RenderTexture> canvas;
        void draw(Renderer&, const Affine&) override { canvas->visitInto(rect(0, 0, 40, 30, Color::blue)); }
    };
    auto* painter = make<Painter>();
    painter->canvas = canvas;
    auto* clip = ClippingRectangleNode::create({10, 10, 20, 20});
    clip->addChild(ColorLayer::create(Color::red, {64, 48}));
    clip->addChild(painter);
    clip->addChild(rect(0, 0, 15, 64, Color::green));
    show(clip);
    EXPECT_EQ(at(25, 25), Color::red);
    EXPECT_EQ(at(12, 25), Color::green);
    EXPECT_EQ(at(5, 25), Color::black);
    EXPECT_EQ(canvas->createImage()->getPixels()[2], 255);
}

TEST_F(RenderTextureTest, SavesAndTellsInALaterFrame)
{
    canvas->visitInto(rect(0, 0, 40, 10, Color::white));
    std::string told;
    ASSERT_TRUE(canvas->saveToFile("ink.png", [&](const std::string& path) { told = path; }));
    EXPECT_EQ(told, "");
    Director::getInstance()->getScheduler()->runQueued();
    EXPECT_EQ(told, folder.writable("ink.png"));
    Image* image = Image::load(told);
    EXPECT_EQ(image->getAlpha(0, 0), 0);
    EXPECT_EQ(image->getAlpha(0, 29), 255);

    EXPECT_FALSE(canvas->saveToFile("no/such/folder.png", [&](const std::string&) { told = "failed"; }));
    Director::getInstance()->getScheduler()->runQueued();
    EXPECT_NE(told, "failed");
}

// A line that crosses itself stays as soft as it is.
TEST_F(RenderTextureTest, StampsKeepTheLightestOfThoseBeforeThem)
{
    canvas->begin();
    for (int red : {100, 200, 50}) {
        DrawNode* stamp = rect(0, 0, 10, 10, {red, 0, 0});
        stamp->setBlend(Blend::lightest);
        stamp->visit(renderer(), {});
    }
    canvas->end();
    EXPECT_EQ(canvas->createImage()->getPixels()[4 * (25 * 40 + 5)], 200);
}

TEST_F(RenderTextureTest, ImpossibleOnesAreRefused)
{
    EXPECT_FALSE(RenderTexture::create(0, 10));
    EXPECT_FALSE(Program::create("nonsense", "nonsense"));
}

} // namespace engine
