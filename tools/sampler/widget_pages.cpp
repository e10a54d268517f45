#include "engine/engine.h"
#include "engine/physics/physics_world.h"
#include "engine/services/audio_engine.h"
#include "engine/widgets/button.h"
#include "engine/widgets/edit_box.h"
#include "engine/widgets/scroll_view.h"
#include "engine/widgets/slider.h"
#include "engine/widgets/video_player.h"
#include "engine/widgets/web_view.h"
#include "tools/sampler/pages.h"
#include "ui/palette.h"

static const char* const kFont = "fonts/OpenSans-Bold.ttf";

static Button* createButton(const std::string& title, Size size)
{
    auto* button = Button::create("common_ui/circle_test.png");
    button->setScale9Enabled(true);
    button->setCapInsets({160, 160, 1, 1});
    button->setContentSize(size);
    button->getRendererNormal()->setColor(palette::blue);
    button->setTitleFontName(kFont);
    button->setTitleFontSize(60);
    button->setTitleText(title);
    return button;
}

static Label* addLabel(Node* stage, const std::string& name, Vec2 place)
{
    auto* label = Label::createWithFile("", kFont, 60);
    label->setTextColor(palette::ink);
    label->setPosition(place);
    stage->addChild(label, 0, name);
    return label;
}

void showForms(Node* stage)
{
    auto* field = ColorLayer::create({230, 228, 224}, {900, 120});
    field->setPosition(120, 1100);
    stage->addChild(field);
    auto* box = EditBox::create({860, 100}, "spacer.png");
    box->setFont(kFont, 60);
    box->setFontColor(palette::ink);
    box->setPosition(Vec2(570, 1160));
    box->setName("box");
    stage->addChild(box);

    auto* count = addLabel(stage, "count", {1500, 1160});
    count->setString("0");
    auto* button = createButton("Count", {500, 320});
    button->setPosition(Vec2(1500, 850));
    button->setClickListener([count](Widget*) { count->setString(std::to_string(std::stoi(count->getString()) + 1)); });
    stage->addChild(button);

    auto* slider = Slider::create();
    slider->loadBarTexture("practice_system/challenge_image_ingame_progressbar_bg.png");
    slider->loadKnobTexture("Menu/Titlebar/ingame_image_topbar_progress_doing.png");
    slider->setScale9Enabled(true);
    slider->setContentSize({900, 40});
    slider->setPercent(40);
    slider->setPosition(Vec2(570, 500));
    stage->addChild(slider);
}

void showList(Node* stage)
{
    auto* chosen = addLabel(stage, "chosen", {1500, 700});
    auto* list = ScrollView::create();
    list->setContentSize({900, 1200});
    list->setPosition(Vec2(150, 100));
    list->setBounceEnabled(true);
    list->setInnerContainerSize({900, 20 * 360.f});
    for (int i = 0; i < 20; ++i) {
        std::string name = "Row " + std::to_string(i + 1);
        auto* button = createButton(name, {800, 320});
        button->setPosition(Vec2(450, 20 * 360.f - 180 - float(i) * 360));
        button->setClickListener([=](Widget*) { chosen->setString("chose " + name); });
        list->addChild(button);
    }
    stage->addChild(list);
}

void showSound(Node* stage)
{
    auto* ended = addLabel(stage, "ended", {1024, 600});
    auto* button = createButton("Play", {600, 320});
    button->setPosition(Vec2(1024, 900));
    button->setClickListener([ended](Widget*) {
        auto* audio = AudioEngine::getInstance();
        int id = audio->play("Sounds/CommonSounds/Quiz_Correct.mp3");
        ended->setString(id == AudioEngine::kNone ? "missing" : "playing");
        audio->setFinishCallback(id, [ended](int, const std::string&) { ended->setString("ended"); });
    });
    stage->addChild(button);
}

void showDocument(Node* stage)
{
    auto* page = WebView::create();
    page->setContentSize({1400, 1100});
    page->setPosition(Vec2(1024, 700));
    page->loadHtml("<h1>Counting</h1><p>Touch each <b>tomato</b> once. 每个西红柿碰一次。</p>"
                   "<ul><li>one</li><li>two</li></ul><p><a href=\"more.html\">More</a></p>");
    stage->addChild(page);
}

void showPhysics(Node* stage)
{
    auto* world = stage->getScene()->getPhysicsWorld();
    if (!world) return;
    world->setGravity({0, -980});
    auto* floor = Node::create();
    floor->setContentSize(stage->getContentSize());
    stage->addChild(floor);
    PhysicsBody::createEdgeBox(stage->getContentSize(), {0, 0.5f, 0.5f}, 5)->attachTo(floor);
    for (int i = 0; i < 12; ++i) {
        auto* ball = Sprite::create("common_ui/circle_test.png");
        ball->setScale(0.4f);
        ball->setColor(i % 2 ? Color(254, 216, 69) : Color(174, 255, 82));
        ball->setPosition(300 + float(i) * 120, 900 + float(i % 3) * 120);
        stage->addChild(ball);
        PhysicsBody::createCircle(ball->getContentSize().width / 2, {1, 0.6f, 0.3f})->attachTo(ball);
    }
}
