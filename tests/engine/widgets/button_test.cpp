#include "engine/widgets/button.h"

#include "engine/drawing/sprite_frame.h"
#include "tests/engine/widgets/stage.h"

namespace engine
{

using ButtonTest = Stage;

TEST_F(ButtonTest, TitleAloneMakesTheSizeAtOnce)
{
    Button* button = Button::create();
    button->setTitleFontSize(40);
    button->setTitleText("Cancel");
    Size small = button->getContentSize();
    EXPECT_GT(small.width, 40);
    EXPECT_EQ(button->getTitleRenderer()->getPosition(), Vec2(small) / 2);
    button->setTitleFontSize(80);
    EXPECT_NEAR(button->getContentSize().width, 2 * small.width, 4);

    button->setIgnoreContentAdaptWithSize(false);
    button->setContentSize({700, 100});
    button->setTitleText("OK");
    EXPECT_EQ(button->getContentSize(), Size(700, 100));
    EXPECT_EQ(button->getTitleRenderer()->getPosition(), Vec2(350, 50));
}

TEST_F(ButtonTest, WhichSizeANewPictureGives)
{
    struct {
        const char* what;
        void (*prepare)(Button*);
        Size size;
    } cases[] = {
        {"plain", [](Button*) {}, {60, 70}},
        {"plain, sized before",
         [](Button* b) {
             b->setContentSize({300, 200});
         },
         {60, 70}},
        {"9-slice", [](Button* b) { b->setScale9Enabled(true); }, {40, 30}},
        {"9-slice, sized",
         [](Button* b) {
             b->setScale9Enabled(true);
             b->setContentSize({300, 200});
         },
         {300, 200}},
        {"keeps its own", [](Button* b) { b->setIgnoreContentAdaptWithSize(false); }, {40, 30}},
    };
    for (auto& c : cases) {
        Button* button = Button::create(picture(40, 30));
        EXPECT_EQ(button->getContentSize(), Size(40, 30));
        c.prepare(button);
        button->loadTextureNormal(picture(60, 70));
        EXPECT_EQ(button->getContentSize(), c.size) << c.what;
        EXPECT_EQ(button->getRendererNormal()->getContentSize(), c.size) << c.what;
    }
    Button* empty = Button::create();
    empty->setContentSize({200, 100});
    EXPECT_EQ(empty->getContentSize(), Size(200, 100));
}

TEST_F(ButtonTest, EachStateShowsItsPictureOrTheNormalOne)
{
    Button* button = Button::create(picture(40, 30), picture(41, 31), "no such picture.png");
    button->setZoomScale(0.1f);
    scene->addChild(button);
    auto shown = [&] {
        for (Node* each : {button->getRendererNormal(), button->getRendererPressed(), button->getRendererDisabled()})
            if (each && each->isVisible()) return each;
        return static_cast<Node*>(nullptr);
    };
    EXPECT_EQ(shown(), button->getRendererNormal());
    button->setHighlighted(true);
    EXPECT_EQ(shown(), button->getRendererPressed());
    EXPECT_FLOAT_EQ(shown()->getScale(), 1.1f);
    button->loadTexturePressed("");
    EXPECT_EQ(shown(), button->getRendererNormal());
    EXPECT_FLOAT_EQ(shown()->getScale(), 1.1f);
    button->setEnabled(false);
    EXPECT_EQ(shown(), button->getRendererNormal());
    EXPECT_FLOAT_EQ(shown()->getScale(), 1);

    Node* label = Node::create();
    shown()->addChild(label);
    button->loadTextureNormal(picture(60, 70));
    EXPECT_EQ(label->getParent(), button->getRendererNormal()) << "what hangs on a picture survives a new one";
}

TEST_F(ButtonTest, PictureFromASheet)
{
    SpriteFrameCache::getInstance()->add(SpriteFrame::create(picture(100, 100), {0, 0, 20, 10}), "switch on");
    Button* button = Button::create("switch on", "", "", PictureSource::sheetFrame);
    EXPECT_EQ(button->getContentSize(), Size(20, 10));
}

} // namespace engine
