#include "engine/drawing/render_texture.h"
#include "engine/engine.h"
#include "tests/engine/drawing/canvas.h"

class StillScreen : public Canvas
{
protected:
    bool drawsNextFrame()
    {
        int before = renderer().getStatistics().frames;
        director->runFrame(1 / 60.f);
        return renderer().getStatistics().frames > before;
    }

    Director* director = Director::getInstance();
};

TEST_F(StillScreen, OnlyAFrameThatLooksDifferentIsDrawn)
{
    Scene* scene = Scene::create();
    Node* box = ColorLayer::create(Color::white, {10, 10});
    scene->addChild(box);
    RenderTexture* canvas = RenderTexture::create(8, 8);
    scene->addChild(canvas);
    director->runScene(scene);
    EXPECT_TRUE(drawsNextFrame());

    const std::pair<const char*, std::function<void()>> changes[] = {
        {"moved", [&] { box->setPosition(1, 0); }},
        {"tinted", [&] { box->setColor(Color::black); }},
        {"faded", [&] { box->setOpacity(100); }},
        {"added",
         [&] {
             scene->addChild(ColorLayer::create(Color::white, {5, 5}));
         }},
        {"hidden", [&] { box->setVisible(false); }},
        {"drawn on", [&] { canvas->clear(Color::white); }},
        {"uncovered", [&] { renderer().forgetFrame(); }},
    };
    for (const auto& [name, change] : changes) {
        EXPECT_FALSE(drawsNextFrame()) << "before: " << name;
        change();
        EXPECT_TRUE(drawsNextFrame()) << name;
    }
}

TEST_F(StillScreen, ACanvasThatIsDrawnOnInEachFrameIsDrawnOnOnce)
{
    struct Painter : Node {
        void visit(Renderer&, const Affine&) override
        {
            if (!paints) return;
            ++painted;
            canvas->clear(Color::white);
        }
        Ref<RenderTexture> canvas = RenderTexture::create(8, 8);
        bool paints = true;
        int painted = 0;
    };
    Scene* scene = Scene::create();
    auto* painter = make<Painter>();
    scene->addChild(ColorLayer::create(Color::white, {10, 10}));
    scene->addChild(painter);
    director->runScene(scene);
    EXPECT_TRUE(drawsNextFrame());

    painter->painted = 0;
    for (int frame = 0; frame < 3; ++frame) director->runFrame(1 / 60.f);
    EXPECT_EQ(painter->painted, 3);

    painter->paints = false;
    for (int frame = 0; frame < 3; ++frame) director->runFrame(1 / 60.f);
    EXPECT_FALSE(drawsNextFrame());
}

TEST_F(StillScreen, AFrameDrawnInPartLooksLikeAWholeOne)
{
    seedRandom(1);
    Scene* scene = Scene::create();
    auto anywhere = [] { return Vec2(randomFloat(-10, 64), randomFloat(-10, 48)); };
    auto addBox = [&](Node* parent) {
        Node* box = ColorLayer::create({randomInt(0, 255), randomInt(0, 255), 200, randomInt(1, 2) * 127}, {12, 9});
        box->setPosition(anywhere());
        parent->addChild(box, randomInt(0, 3));
    };
    Node* ground = ColorLayer::create({90, 160, 230});
    scene->addChild(ground, -1);
    auto* hole = DrawNode::create();
    hole->drawDot({30, 20}, 15, Color::white);
    auto* clipped = ClippingNode::create(hole);
    clipped->setAlphaThreshold(0.5f);
    auto* window = ClippingRectangleNode::create({0, 0, 30, 20});
    RenderTexture* canvas = RenderTexture::create(20, 20);
    canvas->setPosition(40, 20);
    for (Node* parent : {static_cast<Node*>(clipped), static_cast<Node*>(window), static_cast<Node*>(canvas)})
        scene->addChild(parent);
    director->runScene(scene);

    const std::function<void()> changes[] = {
        [&] {
            ground->setColor({randomInt(0, 255), 200, 100});
        },
        [&] { addBox(scene); },
        [&] { addBox(clipped); },
        [&] { addBox(window); },
        [&] { pick(scene->getChildren())->setPosition(anywhere()); },
        [&] { pick(scene->getChildren())->setVisible(randomInt(0, 1)); },
        [&] { hole->setPosition(anywhere() / 4); },
        [&] { clipped->setInverted(randomInt(0, 1)); },
        [&] { window->setRotation(float(randomInt(0, 2) * 15)); },
        [&] {
            canvas->visitInto(ColorLayer::create(Color::red, {randomFloat(1, 20), randomFloat(1, 20)}));
        },
    };
    for (int frame = 0; frame < 300; ++frame) {
        changes[randomInt(0, int(std::size(changes)) - 1)]();
        director->runFrame(1 / 60.f);
        Ref<Image> seen = renderer().capture();
        director->drawNow();
        Ref<Image> whole = renderer().capture();
        ASSERT_TRUE(std::equal(seen->getPixels(), seen->getPixels() + 64 * 48 * 4, whole->getPixels())) << frame;
    }
}
