#include "engine/animation/editor_scene.h"
#include "engine/animation/skeleton.h"
#include "engine/engine.h"
#include "tools/sampler/pages.h"
#include "ui/palette.h"

void showTexts(Node* stage)
{
    const char* lines[] = {"Seven tomatoes, 7 − 3 = 4", "七个西红柿，还剩四个", "토마토 일곱 개", "トマトが七つ",
                           "มะเขือเทศเจ็ดลูก"};
    float y = stage->getContentSize().height - 140;
    for (const char* text : lines) {
        auto* label = Label::createWithSystemFont(text, "Helvetica", 72);
        label->setTextColor(palette::ink);
        label->setAnchorPoint({0, 0.5f});
        label->setPosition(120, y);
        stage->addChild(label);
        y -= 120;
    }
    auto* wrapped =
        Label::createWithFile("A longer text wraps inside its box and stands in the middle of it.",
                              "fonts/OpenSans-Bold.ttf", 56, {700, 400}, Align::center, VerticalAlign::center);
    wrapped->setTextColor(palette::blue);
    wrapped->setPosition(1500, 900);
    stage->addChild(wrapped);
    auto* number = Label::createWithFile("0123456789", "fonts/halvoroundednumber.ttf", 160);
    number->setTextColor(palette::ink);
    number->setPosition(stage->getContentSize().width / 2, 300);
    for (int i = 0; i < 10; i += 2) number->getLetter(i)->setColor({255, 121, 82});
    stage->addChild(number);
}

void showShapes(Node* stage)
{
    auto* shapes = DrawNode::create(12);
    shapes->drawSolidRect({120, 900}, {420, 1200}, palette::yellow);
    shapes->drawRect({480, 900}, {780, 1200}, palette::ink);
    shapes->drawSolidCircle({1000, 1050}, 150, palette::green);
    shapes->drawSegment({1250, 920}, {1500, 1180}, 30, palette::blue);
    std::vector<Vec2> pie{{1750, 1050}};
    for (int i = 0; i <= 60; ++i)
        pie.push_back(Vec2(1750, 1050) + Vec2(std::sin(radians(float(i) * 4)), std::cos(radians(float(i) * 4))) * 150);
    shapes->drawPolygon(pie, {255, 121, 82});
    stage->addChild(shapes);

    for (bool inverted : {false, true}) {
        auto* stencil = DrawNode::create();
        stencil->drawSolidCircle({200, 200}, 180, Color::white);
        auto* clip = ClippingNode::create(stencil);
        clip->setInverted(inverted);
        clip->setPosition(inverted ? 800 : 200, 250);
        auto* stripes = DrawNode::create();
        for (int i = 0; i < 10; ++i)
            stripes->drawSolidRect({0, float(i) * 40}, {400, float(i) * 40 + 20}, palette::blue);
        clip->addChild(stripes);
        stage->addChild(clip);
    }
}

void showPictures(Node* stage)
{
    auto* panel = NineSlice::create("miscellaneous/rounded_bg.png", {150, 150, 1648, 1136});
    panel->setContentSize({1200, 700});
    panel->setColor(palette::yellow);
    panel->setPosition(760, 800);
    stage->addChild(panel);
    auto* disc = NineSlice::createCentered("common_ui/circle_test.png");
    disc->setContentSize({900, 320});
    disc->setScale(0.6f);
    disc->setColor(palette::blue);
    disc->setPosition(760, 800);
    stage->addChild(disc);
    auto* standIn = Sprite::create("nobody/has/drawn/this.png");
    standIn->setPosition(1700, 800);
    stage->addChild(standIn);
    auto* cut = Sprite::create("common_ui/circle_test.png", {0, 0, 160, 160});
    cut->setColor(palette::ink);
    cut->setPosition(1700, 500);
    stage->addChild(cut);
}

void showActions(Node* stage)
{
    Action* ways[] = {ease::backOut(act::moveBy(1, {1400, 0})), ease::bounceOut(act::moveBy(1, {1400, 0})),
                      act::jumpBy(1, {1400, 0}, 120, 3),
                      act::spawn({act::moveBy(1, {1400, 0}), act::rotateBy(1, 360)})};
    float y = 1200;
    for (Action* way : ways) {
        auto* box = ColorLayer::create(palette::blue, {120, 120});
        box->setPosition(200, y);
        stage->addChild(box);
        box->runAction(act::repeatForever(
            act::sequence({way, act::delay(0.5f), way->reverse() ? way->reverse() : act::place({200, y})})));
        y -= 280;
    }
}

void showSkeletons(Node* stage)
{
    Size size = stage->getContentSize();
    struct {
        const char *file, *atlas, *animation;
        Vec2 place;
    } shown[] = {
        {"title/spine202308/davadade_title_back.json", "title/spine202308/davadade_title_ani.atlas", "idle",
         size * 0.5f},
        {"title/spine202308/davadade_title_front.json", "title/spine202308/davadade_title_ani.atlas", "idle",
         size * 0.5f},
        {"Menu/daily/spine/monster/s01_01.json", "Menu/daily/spine/monster/s01_01.atlas", "idle", {400, 200}},
        {"Menu/daily/spine/monster/s01_01.json", "Menu/daily/spine/monster/s01_01.atlas", "happy", {1600, 200}},
    };
    for (auto& [file, atlas, animation, place] : shown) {
        auto* skeleton = Skeleton::create(file, atlas);
        if (!skeleton) continue;
        skeleton->setPosition(place);
        skeleton->setAnimation(0, animation, true);
        stage->addChild(skeleton);
    }
}

void showEditorScene(Node* stage)
{
    Node* animal = EditorScene::load("games/dizedavezod/animal_0.csb");
    if (!animal) return;
    animal->setPosition(stage->getContentSize().width / 2, 500);
    stage->addChild(animal);
    auto* timeline = Timeline::load("games/dizedavezod/animal_0.csb");
    timeline->play("normal", true);
    animal->runAction(timeline);
}
