#include "net/connection_blocker.h"

#include "engine/engine.h"
#include "foundation/localization_manager.h"
#include "foundation/vesk_font_manager.h"
#include "ui/buttons/vesk_shift_button_cc.h"
#include "ui/cover.h"
#include "ui/palette.h"
#include "ui/place.h"
#include "ui/rounded_rect.h"
#include "ui/text/vesk_label.h"

static constexpr Size kButton{504, 248};
static constexpr float kFontSize = 112;
static constexpr float kPatience = 2.5f, kFadeSeconds = 0.2f;
static constexpr int kShown = 200; // less opaque, it can't be cancelled
static constexpr int kOverPopups = 10000;

ConnectionBlocker* ConnectionBlocker::create(std::function<void()> cancelled)
{
    return make<ConnectionBlocker>(std::move(cancelled));
}

bool ConnectionBlocker::init(std::function<void()> cancelled)
{
    if (!Node::init()) return false;
    setContentSize(Director::getInstance()->getWinSize());
    setCascadeOpacity(true);
    setName(kCoverName);
    cancelled_ = std::move(cancelled);
    addChild(ColorLayer::create({0, 0, 0, 128}));
    addPanel();

    auto* listener = TouchListener::create();
    listener->setSwallowTouches(true);
    listener->onTouchBegan = [](Touch*) { return true; };
    Director::getInstance()->getEventDispatcher()->addListener(listener, this);
    return true;
}

void ConnectionBlocker::addPanel()
{
    Size window = getContentSize();
    auto* panel = place(this, RoundedRect::create(window * 0.7f, 120, palette::sky), getMiddle(this));
    panel->setCascadeOpacity(true);
    std::string font = VeskFontManager::getInstance()->getVeskFontName();
    auto* text = VeskLabel::createLabelToFitWidth(getAppText("Connecting..."), kFontSize, {window.width / 2, 100}, font,
                                                  palette::ink);
    place(this, text, {window.width / 2, window.height * 0.6f});

    auto* button = VeskShiftButtonCC::create(kButton, 20, 12, palette::yellow, palette::darkInk, palette::ink);
    button->setTitle(getAppText("[button]CANCEL"), font, kFontSize, palette::ink);
    button->addPressedCallback([this] { backKeyPressed(); });
    button->setCascadeOpacity(true);
    place(this, button, {window.width / 2, window.height * 0.4f})->setName("cancel");
}

void ConnectionBlocker::backKeyPressed()
{
    auto cancelled = cancelled_; // it may end this node
    if (getOpacity() > kShown) cancelled();
}

void ConnectionBlocker::show()
{
    Scene* scene = Director::getInstance()->getRunningScene();
    if (!scene || getParent() == scene) return;
    removeFromParent();
    setOpacity(0);
    runAction(act::sequence({act::delay(kPatience), act::fadeIn(kFadeSeconds)}));
    scene->addChild(this, kOverPopups);
}
