#include "engine/drawing/render_texture.h"
#include "engine/engine.h"
#include "tests/engine/drawing/canvas.h"

// Nothing is counted in a frame that isn't drawn, so a drawn empty one is the mark.
class StillScreen : public Canvas
{
protected:
    bool drawsNextFrame()
    {
        renderer().beginFrame();
        renderer().endFrame();
        director->runFrame(1 / 60.f);
        return renderer().getStatistics().drawCalls > 0;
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
        {"uncovered", [&] { director->forgetPicture(); }},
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
