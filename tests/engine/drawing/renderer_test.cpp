#include "engine/drawing/renderer.h"

#include <epoxy/gl.h>

#include "engine/drawing/sprite.h"
#include "engine/drawing/texture.h"
#include "engine/scene/layer.h"
#include "tests/engine/drawing/canvas.h"

namespace engine
{

class LargeCanvas : public Canvas
{
protected:
    void SetUp() override
    {
        auto view = View::create("", {2048, 1536}, {}, true);
        ASSERT_TRUE(view);
        Director::getInstance()->setView(std::move(view));
    }
};

TEST_F(LargeCanvas, ATurnedPictureFarLargerThanTheScreenIsNotBent)
{
    constexpr int kSide = 250;
    Ref<Image> image(Image::create(kSide, kSide)); // redder to the right, greener downwards
    for (int i = 0; i < kSide * kSide; ++i) {
        const uint8_t pixel[] = {uint8_t(i % kSide), uint8_t(i / kSide), 0, 255};
        std::copy(std::begin(pixel), std::end(pixel), image->getPixels() + 4 * i);
    }
    Ref<Texture> texture = make<Texture>(kSide, kSide, image->getPixels());
    Ref<Sprite> sprite(Sprite::create(texture));
    sprite->setPosition(1024, 768);
    sprite->setScale(15.6f);
    for (float angle : {10.f, 100.f, 190.f, 280.f}) {
        sprite->setRotation(angle);
        show(sprite);
        for (int x = 8; x < 2048; x += 254) {
            for (int y = 8; y < 1536; y += 190) {
                Vec2 spot = sprite->convertToNodeSpace(Vec2(float(x), float(y)));
                EXPECT_NEAR(at(x, y).r, spot.x, 3) << angle << ": " << x << ", " << y;
                EXPECT_NEAR(at(x, y).g, kSide - spot.y, 3) << angle << ": " << x << ", " << y;
            }
        }
    }
}

TEST_F(LargeCanvas, IsSeenWholeOnASmallGraphicsChip)
{
    constexpr int kLargest = 4096;
    static auto ask = glGetIntegerv;
    glGetIntegerv = [](GLenum what, GLint* values) {
        ask(what, values);
        if (what == GL_MAX_VIEWPORT_DIMS) values[0] = values[1] = kLargest;
    };
    SetUp(); // anew, on that chip
    glGetIntegerv = ask;
    Node* box = ColorLayer::create(Color::red, {1024, 768});
    box->setPosition(1024, 768);
    show(box);
    EXPECT_EQ(at(1025, 769), Color::red);
    EXPECT_EQ(at(2047, 1535), Color::red);
    EXPECT_EQ(at(1022, 766), Color::black);
    int viewport[4] = {};
    glGetIntegerv(GL_VIEWPORT, viewport);
    EXPECT_LE(std::max(viewport[2], viewport[3]), kLargest);
}

TEST_F(Canvas, WhatIsDrawnOverAllElseMayHoldMoreOfItsKind)
{
    Ref<Node> stage(Node::create());
    auto add = [](Node* parent, Color color, Size size, float globalZ) {
        Node* box = ColorLayer::create(color, size);
        box->setGlobalZOrder(globalZ);
        parent->addChild(box);
        return box;
    };
    add(add(stage, Color::red, {20, 20}, 1), Color::green, {10, 10}, 2);
    add(stage, Color::blue, {30, 30}, 0);
    for (int frame = 0; frame < 2; ++frame) {
        show(stage);
        EXPECT_EQ(at(5, 5), Color::green) << frame;
        EXPECT_EQ(at(15, 15), Color::red) << frame;
        EXPECT_EQ(at(25, 25), Color::blue) << frame;
    }
}

TEST_F(Canvas, WhatLiesOutsideTheScreenOrItsClipIsNotHandedOn)
{
    auto* box = ColorLayer::create(Color::white, {10, 10});
    auto isDrawn = [&](Vec2 place, Rect clip) {
        box->setPosition(place);
        renderer().drawWhole([&] {
            renderer().pushClipRect(clip, {});
            box->visit(renderer(), {});
            renderer().popClipRect();
        });
        return renderer().getStatistics().drawCalls > 0;
    };
    const Rect whole{0, 0, 64, 48}, corner{0, 0, 20, 20};
    EXPECT_TRUE(isDrawn({-9, 47}, whole));
    EXPECT_FALSE(isDrawn({-12, 0}, whole));
    EXPECT_FALSE(isDrawn({0, 50}, whole));
    EXPECT_TRUE(isDrawn({19, 19}, corner));
    EXPECT_FALSE(isDrawn({30, 0}, corner));
}

} // namespace engine
